import { Injectable, inject } from '@angular/core';
import {
  Observable,
  Subject,
  defer,
  filter,
  firstValueFrom,
  map,
  merge,
  retry,
  share,
  skip,
  takeUntil,
  timeout,
  timer,
} from 'rxjs';
import { Here } from '../../core/session/here';
import { SessionScope } from '../../core/session/session-scope';
import { openUrl } from '../../device/browser';
import { isNative } from '../../device/platform';
import { SsoService } from '../../core/account/sso.service';
import { Dialogs } from '../../core/overlays/dialogs';
import { loggable } from '../../core/http/api-reply';
import { DataService } from '../../core/session/data.service';
import { countUnderWay } from '../../core/under-way';
import { storedRecord } from '../../device/storage';
import { processing } from './card-result';

/** What waits for a payment; it is kept in the phone's storage, since paying can lead out of the app. */
interface InstantTopupAction {
  action: string;
  /** The gateway's transaction. */
  id: string;
  timestamp: number;
  uid?: string;
  data: unknown;
}

/** What the guest reads who has the gems, but not what they were for. */
const undone = {
  gifting: 'topup.Your K GEM are there, but your gift was not sent',
  songbook_solo: 'topup.Your K GEM are there, but your song is not in the queue',
  songbook_duet: 'topup.Your K GEM are there, but your song is not in the queue',
  djsong: 'topup.Your K GEM are there, but your song is not in the queue',
  changesong: 'topup.Your K GEM are there, but your song was not changed',
};

const patienceMs = 20_000;
/** A bank can need minutes: so long the gateway is asked on, and so often. */
const lateMs = 5 * 60_000;
const pauseMs = 15_000;

const waiting = storedRecord<InstantTopupAction | undefined>('K_INSTANT_ACTION', undefined);

/** In major units of the currency: what the missing gems cost, and no less than the outlet's least payment. */
export function amountToPay(price: number, balance: number, rate: number, threshold = 0): number {
  // 100 gems at 0.07 are 7, not 7.000000000000001, which would round up to 8.
  const money = Number(((price - balance) * rate).toFixed(6));
  return Math.max(Math.ceil(money), threshold / 100);
}

/** Pays the gems that an action lacks, in place. */
@Injectable({ providedIn: 'root' })
export class InstantTopup {
  private readonly data = inject(DataService);
  private readonly here = inject(Here);
  private readonly dialogs = inject(Dialogs);
  private readonly scope = inject(SessionScope);
  private readonly sso = inject(SsoService);

  /** The guest is back from the payment, whether or not they have paid: the word that gems are missing can go. */
  readonly back$ = new Subject<void>();
  /** A payment came in time. Late news that the same was not done would have the guest do it again. */
  private readonly served$ = new Subject<string>();
  /** What the phone's wallet has paid and the gateway does not know of yet: until it emits, nobody pays once more. */
  private owed?: Observable<true>;
  /** From the tap until the payment lies over the app: one more tap would have the guest pay twice. */
  private isOpening = false;

  /**
   * Whether the gateway has the money, so that the caller may repeat the action. The wallet is the phone's; where
   * there is none, in a browser, the hosted payment page takes its place.
   */
  async pay(
    way: 'wallet' | 'page',
    price: number,
    action: keyof typeof undone,
    data: unknown,
  ): Promise<boolean> {
    if (this.isOpening) return false;
    if (this.owed) {
      void this.dialogs.message({ ...processing, until: this.owed });
      return false;
    }
    this.isOpening = true;
    const opened = () => void (this.isOpening = false);
    this.dialogs.toast({ message: 'topup.Oh no! Insufficient Balance', color: 'danger', until: this.back$ });
    const keep = (id: string) => {
      const record: InstantTopupAction = {
        action,
        id,
        data,
        timestamp: Date.now(),
        uid: this.data.userInfo.value.uid,
      };
      waiting.write(record);
    };
    const byWallet = way === 'wallet' && isNative();
    try {
      const paying = byWallet ? this.byWallet(price, keep) : this.byPage(price, keep, opened);
      const id = await paying.finally(opened);
      if (!id) return false;
      this.back$.next();
      if (await this.isPaid(id)) {
        this.served$.next(undone[action]);
        return true;
      }
      this.tellWhenPaid(id, undone[action], byWallet);
    } catch (error) {
      console.warn('The instant top-up has failed.', loggable(error));
    } finally {
      waiting.forget();
    }
    return false;
  }

  private async byWallet(price: number, keep: (id: string) => void): Promise<string | undefined> {
    const { amount, order, countryCode } = this.order(price);
    try {
      const { paymentIntent, uuid } = (await this.sso.nativeInstantTopup(order)).data;
      keep(uuid);
      const { payWithWallet } = await import('../../core/payments/wallet-payment');
      const bill = { clientSecret: paymentIntent, amount, countryCode, currency: order.currencyCode };
      await countUnderWay(payWithWallet(bill));
      return uuid;
    } catch {
      this.dialogs.toast({ message: 'topup.Payment failed', position: 'top', color: 'danger' });
      return undefined;
    }
  }

  /** Resolves when the guest is back from the payment page, paid or not. */
  private async byPage(
    price: number,
    keep: (id: string) => void,
    opened: () => void,
  ): Promise<string | undefined> {
    const outletCode = this.here.location;
    const { res, location } = await this.sso.instantTopup({ outletCode, ...this.order(price).order });
    if (res.status !== 201 || !location) return undefined;
    const { uuid } = (res.body as { data: { uuid: string } }).data;
    keep(uuid);
    await countUnderWay(
      new Promise<void>((back, failed) => void openUrl(location, back).then(opened, failed)),
    );
    return uuid;
  }

  /** The guest can be back before the gateway has heard of the payment. */
  private async isPaid(id: string): Promise<boolean> {
    const uncover = this.dialogs.load('swal.Please wait');
    try {
      return await firstValueFrom(this.check(id).pipe(retry({ count: 4, delay: 1000 }), timeout(patienceMs)));
    } catch {
      return false;
    } finally {
      void uncover();
    }
  }

  private tellWhenPaid(id: string, text: string, byWallet: boolean): void {
    const paid$ = this.whenPaid(id);
    // A payment page can be left without paying, and whoever does that knows it.
    if (byWallet) void this.dialogs.message({ ...processing, until: paid$ });
    const served$ = this.served$.pipe(filter((served) => served === text));
    const news = paid$
      .pipe(takeUntil(served$))
      .subscribe(() => void this.dialogs.message({ icon: 'info', text, until: served$ }));
    if (byWallet) {
      this.owed = paid$;
      news.add(() => (this.owed = undefined));
    }
    this.scope.add(news);
  }

  /** Emits when the gateway hears of it late: by then the guest does something else, and nothing is sent for them. */
  private whenPaid(id: string): Observable<true> {
    // Gems that have just come may be those: whoever sees them would send the gift again by themselves.
    const next = () => merge(timer(pauseMs), this.data.kgemBalance.pipe(skip(1)));
    return this.check(id).pipe(retry({ delay: next }), takeUntil(timer(lateMs)), share());
  }

  private check(id: string): Observable<true> {
    return defer(() => this.sso.checkInstantTopup(id)).pipe(
      map(({ status, data }) => {
        if (status !== 'SUCCESS' || data.uuid !== id) throw new Error('Not paid yet.');
        return true;
      }),
    );
  }

  private order(price: number) {
    const { rate = 0, stripe_payment } = this.data.countrySettings.value;
    const { country } = this.data.SSOoutletInfo.value;
    const amount = amountToPay(price, this.data.kgemBalance.value, rate, country?.instantTopUpThreshold);
    const order = {
      countryKey: this.here.country,
      currencyCode: stripe_payment?.currency ?? '',
      currencyRate: rate,
      transAmount: Math.round(amount * 100),
    };
    return { amount, order, countryCode: stripe_payment?.country_code ?? '' };
  }
}
