/*
 * Shows a sheet with a translated heading, a drawing, a line of instruction and a button to close
 * it. It loads nothing and keeps no state. The drawing is inline SVG and hidden from screen
 * readers, so the texts have to carry the message alone. The button closes through
 * ModalController, so the component belongs inside an Ionic modal.
 */
import { Component, inject } from '@angular/core';
import { ModalController } from '@ionic/angular/modal-controller';
import { TranslatePipe } from '@ngx-translate/core';

/** Tells how singing is activated: with the code that the outlet shows. China edition. */
@Component({
  selector: 'app-scan-notice',
  imports: [TranslatePipe],
  template: `
    <div class="sheet">
      <h2>{{ 'tabs.Activate Singing Now' | translate }}</h2>
      <svg
        viewBox="0 0 200 120"
        fill="none"
        stroke-linecap="round"
        stroke-linejoin="round"
        aria-hidden="true"
      >
        <rect x="18" y="14" width="76" height="92" rx="12" fill="#1f1930" stroke="#2c2442" stroke-width="3" />
        <path
          stroke="#f7f4ff"
          stroke-width="5"
          d="M34 34h14v14H34zM64 34h14v14H64zM34 64h14v14H34zM64 64h4M78 64v6M66 78h12M34 92h44"
        />
        <rect
          x="124"
          y="8"
          width="56"
          height="104"
          rx="12"
          fill="#2c2442"
          stroke="#ff7a9c"
          stroke-width="3"
        />
        <path stroke="#ff7a9c" stroke-width="4" d="M136 46v-8h8M168 46v-8h-8M136 70v8h8M168 70v8h-8" />
        <path stroke="#ff7a9c" stroke-width="3" d="M102 58h14" stroke-dasharray="1 7" />
      </svg>
      <p class="second">{{ 'qrcode.showqr' | translate }}</p>
      <button type="button" class="link" (click)="modals.dismiss()">{{ 'home2.Close' | translate }}</button>
    </div>
  `,
  styles: `
    .sheet {
      text-align: center;
    }
    svg {
      width: 220px;
      align-self: center;
    }
  `,
})
export class ScanNotice {
  /**
   * Protected rather than private, because the template calls it. dismiss() without arguments
   * hands no data to whoever opened the modal.
   */
  protected readonly modals = inject(ModalController);
}
