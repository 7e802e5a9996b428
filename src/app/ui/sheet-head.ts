import { Component, input, output } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { close } from 'ionicons/icons';
import { byBackButton } from '../core/overlays/by-back-button';

/** The head of a sheet: what it is for, and the way out. What is projected stands below the heading. */
@Component({
  selector: 'ui-sheet-head',
  imports: [IonIcon, TranslatePipe],
  template: `
    <div>
      <h2>{{ heading() }}</h2>
      <ng-content />
    </div>
    <button type="button" class="round" [attr.aria-label]="'ui.Close' | translate" (click)="closed.emit()">
      <ion-icon name="close" aria-hidden="true" />
    </button>
  `,
  styles: `
    :host {
      display: flex;
      align-items: flex-start;
      justify-content: space-between;
      gap: 12px;
    }
    div {
      min-width: 0;
      padding-top: 9px;
      overflow-wrap: anywhere;
    }
    .round {
      margin: 0 -10px 0 0;
      color: var(--text-2);
    }
  `,
})
export class SheetHead {
  readonly heading = input.required<string>();
  readonly closed = output();

  constructor() {
    addIcons({ close });
    // The framework answers it only on sheets that a tap beside them closes.
    byBackButton(() => this.closed.emit());
  }
}
