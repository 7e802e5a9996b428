/*
 * Turns an object into JSON, the JSON into a QR picture, and shows that in a sheet, with the title
 * and end of a voucher if one is given. A loading cover lies over the page while the picture is
 * drawn. A failure ends in a toast and not in a rejection, so callers of show cannot tell it from
 * a sheet that was put away.
 */
import { Component, Injectable, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { Dialogs } from '../../core/overlays/dialogs';
import { Sheets, injectClose } from '../../core/overlays/sheets';
import { DayPipe } from '../../core/texts/day';
import { qrPicture } from '../../device/qr-picture';
import { SheetHead } from '../../ui/sheet-head';

export interface CodedVoucher {
  title: string;
  until: number;
}

/** The code by which the staff redeem what the guest holds. */
@Component({
  selector: 'app-staff-code',
  imports: [DayPipe, SheetHead, TranslatePipe],
  template: `
    <div class="sheet">
      <ui-sheet-head [heading]="'storagedetails.Voucher Redemption' | translate" (closed)="close()">
        <p class="second">{{ 'storagedetails.instru_1' | translate }}</p>
      </ui-sheet-head>
      @if (voucher(); as voucher) {
        <p>
          <strong>{{ voucher.title }}</strong>
          <span class="second">
            {{ 'marketplacereward.Valid until' | translate }} {{ voucher.until | day }}
          </span>
        </p>
      }
      <img [src]="code()" [alt]="'storagedetails.Voucher Redemption' | translate" />
      <button type="button" class="link" (click)="close()">{{ 'home2.Close' | translate }}</button>
    </div>
  `,
  styles: `
    strong {
      display: block;
    }
    img {
      align-self: center;
      width: min(100%, 280px);
      border-radius: var(--corner-m);
    }
  `,
})
class StaffCode {
  readonly code = input.required<string>();
  /** Where the page has more than one. */
  readonly voucher = input<CodedVoucher>();
  readonly close = injectClose();
}

/** Shows such a code, and resolves when the guest has put it away. */
@Injectable()
export class StaffCodes {
  private readonly dialogs = inject(Dialogs);
  private readonly sheets = inject(Sheets);

  async show(content: object, voucher?: CodedVoucher): Promise<void> {
    // Keeps the function that takes the cover away; both ways out of the try block need it.
    const uncover = this.dialogs.load('swal.Please wait');
    try {
      const code = await qrPicture(JSON.stringify(content));
      // Before the sheet opens, since the next line waits until the guest has put the sheet away.
      uncover();
      // Sheets takes a function that loads the component; this one is at hand, so the function
      // just returns it.
      await this.sheets.open(async () => StaffCode, { code, voucher });
    } catch {
      // Needed when drawing fails. When opening the sheet fails, it is the second call.
      uncover();
      this.dialogs.toast({ message: 'swal.Something Went Wrong' });
    }
  }
}
