import { Component, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { Dialogs } from '../../core/overlays/dialogs';
import { Sheets, injectClose } from '../../core/overlays/sheets';
import { qrPicture } from '../../device/qr-picture';
import { SheetHead } from '../../ui/sheet-head';

/** The code by which the staff redeem what the guest holds. */
@Component({
  selector: 'app-staff-code',
  imports: [SheetHead, TranslatePipe],
  template: `
    <div class="sheet">
      <ui-sheet-head [heading]="'storagedetails.Voucher Redemption' | translate" (closed)="close()">
        <p class="second">{{ 'storagedetails.instru_1' | translate }}</p>
      </ui-sheet-head>
      <img [src]="code()" [alt]="'storagedetails.Voucher Redemption' | translate" />
      <button type="button" class="link" (click)="close()">{{ 'home2.Close' | translate }}</button>
    </div>
  `,
  styles: `
    img {
      align-self: center;
      width: min(100%, 280px);
      border-radius: var(--corner-m);
    }
  `,
})
export class StaffCode {
  readonly code = input.required<string>();
  readonly close = injectClose();
}

/** Shows such a code, and resolves when the guest has put it away. */
export function injectStaffCode(): (content: object) => Promise<void> {
  const dialogs = inject(Dialogs);
  const sheets = inject(Sheets);
  return async (content) => {
    const uncover = dialogs.load('swal.Please wait');
    try {
      const code = await qrPicture(JSON.stringify(content));
      uncover();
      await sheets.open(async () => StaffCode, { code });
    } catch {
      uncover();
      dialogs.toast({ message: 'swal.Something Went Wrong' });
    }
  };
}
