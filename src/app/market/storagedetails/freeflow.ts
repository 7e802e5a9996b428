/*
 * Checks the voucher's hours, asks the guest, then opens the bar by writing a mode into the
 * guest's realtime record and spends the voucher at the backend. The record is written before the
 * voucher is spent, and put back if the voucher is refused while the bag still holds it. The
 * outcome travels from spend through open, which turns it into a message, to start, which tells
 * the caller whether the voucher was spent.
 */
import { Injectable, inject } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { Backend, Outcome, answerOf, reasonOf } from '../../core/http/backend';
import { voucherCode } from '../../core/id-codes';
import { Dialogs } from '../../core/overlays/dialogs';
import { RealtimeDatabase } from '../../core/realtime/database';
import { dbPath } from '../../core/realtime/database-path';
import { Voucher } from '../../core/records/user';
import { dayText } from '../../core/texts/day';
import { Languages } from '../../core/texts/languages';
import { isConnected } from '../../device/network';
import { Bag } from './bag';

/** Opens the bar for the guest's table, for as long as the voucher says. International edition. */
@Injectable()
export class Freeflow {
  private readonly backend = inject(Backend);
  private readonly bag = inject(Bag);
  private readonly database = inject(RealtimeDatabase);
  private readonly dialogs = inject(Dialogs);
  private readonly languages = inject(Languages);
  private readonly translate = inject(TranslateService);

  /** True when the bar is open and the voucher spent. */
  async start(voucher: Voucher): Promise<boolean> {
    // Missing bounds count as 0, so a voucher without time_end is turned away as being past its
    // end. Both bounds themselves still belong to the window.
    const { time_start = 0, time_end = 0, expiry } = voucher;
    const now = Date.now();
    if (now < time_start || now > time_end) {
      const text = this.span((time) => dayText(time, 'time', this.languages.current()), time_start, expiry);
      void this.dialogs.message({ icon: 'error', title: 'swal.Opps', text, lasts: 1500 });
      return false;
    }
    // The trim further down drops the space left at the end when the closing word translates to
    // nothing.
    const title = `${this.word('Your freeflow beer will run out at')} ${this.clock(expiry)} ${this.word('end')}`;
    const text = 'swal.Please keep in mind that your table must activate the Freeflow beer together';
    const question = { icon: 'warning', title: title.trim(), text, yes: 'swal.Activate' } as const;
    if (!(await this.dialogs.confirm(question))) return false;
    return this.open(voucher);
  }

  private async open(voucher: Voucher): Promise<boolean> {
    const uncover = this.dialogs.load('swal.Please wait');
    // A failed database call or bag question rejects; as 'lost' it takes the same path as a lost
    // answer, so the cover is lifted and the guest gets a message.
    const outcome = await this.spend(voucher).catch((): Outcome<object> => ({ is: 'lost' }));
    uncover();
    if (outcome.is === 'lost') {
      void this.dialogs.message({ icon: 'info', text: reasonOf(outcome) });
    } else if (outcome.is === 'refused') {
      void this.dialogs.message({ icon: 'error', title: 'swal.This voucher has been redeemed' });
    } else {
      const text = this.span((time) => this.clock(time), voucher.time_start ?? 0, voucher.expiry);
      void this.dialogs.message({ icon: 'success', title: 'swal.Freeflow beer mode activated', text });
    }
    return outcome.is === 'accepted';
  }

  /** A refused voucher opens no bar: what stood there before stands there again. */
  private async spend(voucher: Voucher): Promise<Outcome<object>> {
    // The database would open the bar later, when nobody waits for it.
    if (!isConnected()) return { is: 'lost', unsent: true };
    const { id, userid = '', country, location, time_start, expiry } = voucher;
    const record = dbPath('users', userid, 'freeflow');
    // This must be read before the update, since it is what gets restored after a refusal.
    const before = await this.database.getStored(record);
    // The record's time_end takes the voucher's expiry, the same moment that the messages name as
    // the end.
    const mode = { country, location, time_start, time_end: expiry, order_status: 'Complete', lastclick: 0 };
    // If this write fails, the method ends here and the voucher has not been sent to be spent.
    await answerOf(this.database.update(record, mode));
    // A lost answer leaves the record as updated, and so does a refusal when the bag answers false
    // or undefined. Just a plain true from the bag brings back the earlier record.
    const spent = await this.backend.send('/api/removeVoucher', { id });
    // If it is gone, another phone of the guest has opened the bar with it.
    if (spent.is === 'refused' && (await this.bag.holds(id)))
      await answerOf(this.database.set(record, before));
    if (spent.is !== 'accepted') return spent;
    // If this answer is lost, the accepted one from spending is returned in its place, so start
    // still yields true.
    const noted = await this.backend.send('/api/newRedemption', redemptionOf(voucher));
    // The bar is open by then, and the voucher spent.
    return noted.is === 'lost' ? spent : noted;
  }

  private span(write: (time: number) => string, from: number, to: number): string {
    // The caller passes the format: start writes the times with 'time', while the success message
    // uses the clock format.
    return `${this.word('Your freeflow beer is from')} ${write(from)} ~ ${write(to)}`;
  }

  private clock(time: number): string {
    return dayText(time, 'clock', this.languages.current());
  }

  private word(text: string): string {
    return this.translate.instant(`swal.${text}`);
  }
}

/**
 * Builds the body for newRedemption. The voucher's type goes out under both beertype and type, and
 * voucherid carries the result of voucherCode instead of the plain id.
 */
function redemptionOf(voucher: Voucher) {
  const { userid, date, location, title, type, expiry, picture, country, paymentmethod } = voucher;
  return {
    userid,
    date,
    location,
    title,
    beertype: type,
    expiry,
    picture,
    type,
    kpoint: 0,
    firebase_key: '',
    country,
    paymentmethod,
    voucherid: voucherCode(voucher.id),
  };
}
