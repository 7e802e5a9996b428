/*
 * Shows the vouchers that belong to one notice and redeems them when the guest asks. The notice's
 * number drives both the loading and the redeeming. Afterwards the sheet closes and a dialog tells
 * how it went.
 */
import { Component, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { Backend, reasonOf } from '../../core/http/backend';
import { loading } from '../../core/http/loading';
import { oneAtATime } from '../../core/one-at-a-time';
import { Dialogs } from '../../core/overlays/dialogs';
import { injectClose } from '../../core/overlays/sheets';
import { PromoList, PromoReward } from '../../shared/rewards/promo-list';
import { Placeholder } from '../../ui/placeholder';
import { SheetHead } from '../../ui/sheet-head';

/** The vouchers that a notice brings. */
@Component({
  selector: 'app-voucher-claim',
  imports: [Placeholder, PromoList, SheetHead, TranslatePipe],
  template: `
    <div class="sheet">
      <ui-sheet-head [heading]="'code-enter.CLAIM YOUR VOUCHER NOW' | translate" (closed)="close()" />
      @if (vouchers.value()?.length) {
        <app-promo-list [rewards]="vouchers.value()!" />
      } @else {
        <ui-placeholder [rows]="1" [state]="vouchers.state()" (again)="vouchers.again()" />
      }
      <button type="button" class="spot" (click)="toBag()">{{ 'code-enter.Claim' | translate }}</button>
    </div>
  `,
})
export class VoucherClaim {
  private readonly backend = inject(Backend);
  private readonly dialogs = inject(Dialogs);
  readonly close = injectClose();

  /** Of the notice. */
  readonly no = input.required<number | string>();
  /**
   * The input is handed over as a signal, not read here: a required input has no value yet while
   * the fields are set up, and reading it would throw.
   */
  protected readonly vouchers = loading(
    (no) => this.backend.read<PromoReward[]>('/user/getNotificationVoucher', { no }),
    this.no,
  );

  /**
   * The function awaits both the request and the closing, so its promise ends only when the sheet
   * is done.
   */
  protected readonly toBag = oneAtATime(async () => {
    const outcome = await this.backend.send('/api/redeemNotiVoucher', { no: this.no() }, { cover: true });
    // Runs whatever the outcome was, and before the message, so the dialog does not appear over an
    // open sheet.
    await this.close();
    // All three entries are built before outcome.is picks one. So reasonOf runs for an accepted or
    // refused outcome too, though its result is used only for a lost one.
    void this.dialogs.message(
      {
        accepted: { icon: 'success', title: 'swal.Voucher Claimed!' } as const,
        refused: { icon: 'error', title: 'swal.Voucher already redeemed' } as const,
        lost: { icon: 'error', title: reasonOf(outcome) } as const,
      }[outcome.is],
    );
  });
}
