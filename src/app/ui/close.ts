import { Component, inject, output } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { close } from 'ionicons/icons';
import { ResultPages } from '../core/navigation/result-pages';

/** The way out of a page that tells the guest of something new, and how many such pages are still to come. */
@Component({
  selector: 'ui-close',
  imports: [IonIcon, TranslatePipe],
  template: `
    @if (count(); as count) {
      <span class="small-text figures">{{ 'ui.more to come' | translate: { count } }}</span>
    }
    <button type="button" class="round" [attr.aria-label]="'ui.Close' | translate" (click)="closed.emit()">
      <ion-icon name="close" aria-hidden="true" />
    </button>
  `,
  styles: `
    :host {
      display: flex;
      align-items: center;
      gap: 4px;
    }
    .round {
      background: #0005;
    }
  `,
})
export class Close {
  readonly closed = output();
  protected readonly count = inject(ResultPages).waiting;

  constructor() {
    addIcons({ close });
  }
}
