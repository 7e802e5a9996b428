/*
 * Fills the page with a single picture on black and lays a round close button over its upper
 * corner, below the safe area of the phone.
 */
import { Component, input } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { close } from 'ionicons/icons';
import { injectClose } from '../../core/overlays/sheets';

/** A photo of a conversation, as large as the phone. */
@Component({
  selector: 'app-photo-viewer',
  imports: [IonIcon, TranslatePipe],
  template: `
    <button type="button" class="round" [attr.aria-label]="'code-enter.Close' | translate" (click)="close()">
      <ion-icon name="close" aria-hidden="true" />
    </button>
    <img [src]="picture()" alt="" />
  `,
  styles: `
    :host {
      display: grid;
      place-items: center;
      height: 100%;
      background: #000;
    }
    .round {
      position: absolute;
      top: calc(var(--ion-safe-area-top) + 8px);
      right: 12px;
      background: #0009;
    }
    img {
      max-width: 100%;
      max-height: 100%;
    }
  `,
})
export class PhotoViewer {
  readonly picture = input.required<string>();
  readonly close = injectClose();

  constructor() {
    // This close is the imported icon, not the field of the same name, which closes the sheet. The
    // key is the name that ion-icon looks up, so the two must stay alike.
    addIcons({ close });
  }
}
