/*
 * Fills its container with black, draws the picture over it and puts a button to close in the
 * corner. Without an address the button is still there, so the guest can leave.
 */
import { Component, booleanAttribute, input } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { close } from 'ionicons/icons';
import { injectClose } from '../core/overlays/sheets';

/** A picture that takes the whole screen; `stretched`, also what its shape leaves free. */
@Component({
  selector: 'ui-picture-viewer',
  imports: [IonIcon, TranslatePipe],
  template: `
    @if (src(); as src) {
      <img [src]="src" [class.stretched]="stretched()" alt="" />
    }
    <button type="button" class="round" [attr.aria-label]="'ui.Close' | translate" (click)="close()">
      <ion-icon name="close" aria-hidden="true" />
    </button>
  `,
  styles: `
    :host {
      position: absolute;
      inset: 0;
      display: grid;
      background: #000;
    }
    img {
      width: 100%;
      height: 100%;
      min-height: 0;
      object-fit: contain;
    }
    .stretched {
      object-fit: fill;
    }
    .round {
      position: absolute;
      top: calc(10px + var(--ion-safe-area-top));
      right: 12px;
      background: #000;
      color: #fff;
    }
  `,
})
export class PictureViewer {
  readonly src = input<string | null>();
  /**
   * The bare attribute counts as true, and the text "false" as false. It swaps `contain`, which
   * keeps the proportions, for `fill`, which distorts them.
   */
  readonly stretched = input(false, { transform: booleanAttribute });
  readonly close = injectClose();

  constructor() {
    // This `close` is the imported icon; the function of the same name is reached only through
    // `this.close`.
    addIcons({ close });
  }
}
