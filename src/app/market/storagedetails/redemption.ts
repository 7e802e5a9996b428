/*
 * Leads from the choice of an outlet through the passcode to the backend, and ends early when
 * either is missing. An accepted answer is first noted in the store and then announced; other
 * answers are told apart to pick the error title. The returned boolean tells the caller whether
 * the voucher is used up, which also covers one that had been redeemed earlier.
 */
import { Injectable, inject } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { Edition } from '../../core/edition';
import { ApiReply } from '../../core/http/api-reply';
import { Backend, reasonOf } from '../../core/http/backend';
import { Dialogs } from '../../core/overlays/dialogs';
import { Redemption, Voucher } from '../../core/records/user';
import { outletsFor } from './voucher-use';

/** Has a voucher redeemed by the staff, who type the passcode of their outlet on the guest's phone. */
@Injectable()
export class StaffRedemption {
  private readonly backend = inject(Backend);
  private readonly dialogs = inject(Dialogs);
  private readonly edition = inject(Edition);
  private readonly translate = inject(TranslateService);

  /** True when the voucher is spent, now or before. */
  async redeem(voucher: Voucher): Promise<boolean> {
    const location = await this.chooseOutlet(voucher);
    // There is no location when no outlet fits or when the choice yields nothing; nothing has been
    // sent by then.
    if (!location) return false;
    const code = await this.dialogs.ask({
      title: this.translate.instant('swal.Do you want to redeem', { name: voucher.title ?? '' }),
      text: 'swal.Please let our staff to help you redeem',
      placeholder: 'swal.Redeem Password',
      secret: true,
    });
    // An empty passcode ends here like a missing one.
    if (!code) return false;

    const order = { id: voucher.id, location, code };
    const outcome = await this.backend.send<ApiReply<Redemption>>('/user/completeVoucher', order, {
      cover: true,
    });
    if (outcome.is === 'accepted') {
      this.note(voucher, outcome.reply.data);
      void this.dialogs.message({ icon: 'success', title: 'swal.This voucher is redeemed successfully' });
      return true;
    }
    // The reply code 'passcode' sets a wrong entry apart from other refusals, which are read as a
    // voucher already redeemed.
    const isWrongCode = outcome.is === 'refused' && outcome.reply.code === 'passcode';
    const isLost = outcome.is === 'lost';
    const title = isWrongCode
      ? 'swal.Wrong Password'
      : isLost
        ? reasonOf(outcome)
        : 'swal.This voucher has been redeemed';
    void this.dialogs.message({ icon: 'error', title });
    // An already redeemed voucher gives true, though the store is left as it was. A wrong passcode
    // or a lost answer gives false, so the guest can try again.
    return !isWrongCode && !isLost;
  }

  private async chooseOutlet(voucher: Voucher): Promise<string | undefined> {
    const { store, name } = this.edition;
    const choices = outletsFor(voucher, store.franchisesInfo.value, this.edition.country(), name);
    if (!choices.length) {
      void this.dialogs.message({ icon: 'info', text: 'storagedetails.No outlet here redeems it' });
      return undefined;
    }
    // The list has at least one entry here, so choices[0] exists and can serve as the initial
    // value.
    return this.dialogs.choose({
      title: 'swal.Voucher Redemption',
      text: 'swal.Please choose your belonging outlet',
      choices,
      value: choices[0].value,
    });
  }

  /** In the store it moves from the vouchers to what was used. */
  private note(voucher: Voucher, redemption?: Redemption): void {
    const { store } = this.edition;
    store.removeVouchers(voucher.id);
    // The copy takes the present as its date; the voucher passed in is not changed.
    const used = { ...voucher, date: Date.now() };
    // China takes the record from the reply if there is one. Other editions, and a China reply
    // without data, take the copy.
    store.addRedemption((this.edition.is('china') && redemption) || used);
  }
}
