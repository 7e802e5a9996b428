import { Injectable, inject, signal } from '@angular/core';
import { Router } from '@angular/router';
import { TranslateService } from '@ngx-translate/core';
import { Observable, filter, merge } from 'rxjs';
import { Edition } from '../../core/edition';
import { loggable } from '../../core/http/api-reply';
import { Backend, Outcome, answerOf, isUnsure } from '../../core/http/backend';
import { pastEntrance } from '../../core/navigation/past-entrance';
import { Dialogs, Message } from '../../core/overlays/dialogs';
import { Sheets } from '../../core/overlays/sheets';
import { RealtimeDatabase } from '../../core/realtime/database';
import { dbPath } from '../../core/realtime/database-path';
import { Here } from '../../core/session/here';
import { Languages } from '../../core/texts/languages';
import { openUrl } from '../../device/browser';
import { isConnected } from '../../device/network';
import { CardResult, isUnderway, messageOf, paid, processing, unpaid } from './card-result';
import { chinaOrderFor, chinaRequest } from './china-orders';
import { Gateway, GatewayReply, Next, Order, gatewayFor } from './gateways';
import { invoiceOf } from './invoice';
import { Payer } from './payer';
import { PaymentKey } from './methods';
import { PhoneWallet } from './phone-wallet';
import { Purchase, isChinaOrder } from './purchase';
import { UnheardTopups } from './unheard-topups';

/** What one way to pay has of its own. */
export interface Means {
  /** A card that is charged at once: the guest is asked first. */
  savedCard?: boolean;
  /** What the request says besides; asked for when the invoice stands. */
  more?: () => Promise<Record<string, unknown>>;
  /** Pays with a card, once the gateway expects it. */
  confirm?: (secret: string) => Promise<CardResult>;
  /** The guest goes on to a page of the gateway's. */
  opened?: () => void;
}

const wentWrong: Message = {
  icon: 'error',
  title: 'swal.Something Went Wrong',
  text: 'swal.Payment unsuccessful',
};
const unsent: Message = { ...wentWrong, text: 'swal.Nothing was sent' };
const unclear: Message = { icon: 'info', text: 'swal.It may be done already' };

/** Ends a payment with a word to the guest. */
class Ended extends Error {
  constructor(readonly word: Message) {
    super(word.title);
  }
}

/** A request that came to nothing. Without an answer a card may be charged all the same. */
function failed(outcome: Outcome<object>, charges?: boolean): Ended {
  if (outcome.is !== 'lost') return new Ended(wentWrong);
  return new Ended(outcome.unsent ? unsent : charges ? processing : wentWrong);
}

/**
 * Where everything is paid, in both editions: from the tap to the gateway's page, sheet or verdict. One payment at a
 * time, whatever else is tapped meanwhile. What was bought is credited by the backend, and told by its own page.
 */
@Injectable({ providedIn: 'root' })
export class PaymentDesk {
  private readonly backend = inject(Backend);
  private readonly database = inject(RealtimeDatabase);
  private readonly dialogs = inject(Dialogs);
  private readonly edition = inject(Edition);
  private readonly here = inject(Here);
  private readonly languages = inject(Languages);
  private readonly payer = inject(Payer);
  private readonly router = inject(Router);
  private readonly sheets = inject(Sheets);
  private readonly translate = inject(TranslateService);
  private readonly unheard = inject(UnheardTopups);
  private readonly wallet = inject(PhoneWallet);

  /** What the guest has typed is on its way. */
  readonly busy = signal(false);

  constructor() {
    this.unheard.ended$.subscribe((purchase) => void this.end(purchase));
  }

  /** Resolves with whether a saved card has paid; on every other way the guest goes on elsewhere. */
  async pay(key: PaymentKey, purchase: Purchase, means: Means = {}): Promise<boolean> {
    if (this.busy()) return false;
    this.busy.set(true);
    let uncover: () => unknown = () => undefined;
    try {
      this.checkNetwork();
      this.checkAmount(key, purchase);
      if (means.savedCard && !(await this.agrees(purchase))) return false;
      // The question can outlast the network.
      this.checkNetwork();
      uncover = this.dialogs.load('swal.Please wait');
      const next = await this.place(key, purchase, means);
      return await this.follow(next, purchase, means, uncover);
    } catch (error) {
      uncover();
      await this.tell(error, purchase, means);
      return false;
    } finally {
      uncover();
      this.busy.set(false);
    }
  }

  private async tell(error: unknown, purchase: Purchase, { confirm }: Means): Promise<void> {
    if (error instanceof Ended) return this.dialogs.message({ ...error.word, until: this.told(purchase) });
    console.warn('A payment has failed.', loggable(error));
    await this.dialogs.message(confirm ? unpaid : wentWrong);
  }

  private agrees(purchase: Purchase): Promise<boolean> {
    const what = this.translate.instant('swal.Transaction will be deducted from your card');
    return this.dialogs.confirm({
      icon: 'warning',
      title: 'swal.Confirm payment',
      text: `${purchase.price}\n${what}`,
      yes: 'swal.Pay',
      no: 'swal.Cancel',
      until: this.told(purchase),
    });
  }

  /** For what the guest's record shows as paid, whether or not its page will come. */
  async end(purchase: Purchase): Promise<void> {
    await this.sheets.closeAll();
    await this.settle(purchase, paid);
  }

  /** The China backend makes its orders itself; only memberships are invoiced there, too. */
  private place(key: PaymentKey, purchase: Purchase, means: Means): Promise<Next> {
    return isChinaOrder(this.edition, purchase)
      ? this.orderInChina(key, purchase, means)
      : this.invoice(key, purchase, means);
  }

  private async invoice(key: PaymentKey, purchase: Purchase, { more }: Means): Promise<Next> {
    await this.checkReferral(purchase);
    const gateway = gatewayFor(key, purchase);
    if (gateway.receipt && purchase.caller === 'shop') this.keepReceipt(purchase);
    const order: Order = {
      id: '',
      purchase,
      user: await this.payer.whoPays(),
      ...this.here.place(),
      language: this.languages.current(),
      api: this.edition.api,
      more: {},
    };
    order.id = await answerOf(this.write(gateway, invoiceOf(gateway, order)));
    order.more = (await more?.()) ?? {};
    return gateway.next(await this.request(gateway, order), order);
  }

  private async request(gateway: Gateway, order: Order): Promise<GatewayReply> {
    if (!gateway.path) return {};
    const asking = { verdict: 'ignored', text: gateway.text } as const;
    const answer = await this.backend.send<GatewayReply>(gateway.path, gateway.body?.(order), asking);
    if (answer.is === 'accepted') return answer.reply;
    throw failed(answer, gateway.charges);
  }

  private async orderInChina(key: PaymentKey, purchase: Purchase, { more }: Means): Promise<Next> {
    const order = chinaOrderFor(key);
    if (!order) throw new Ended({ icon: 'info', title: 'swal.Coming Soon' });
    // It can fail, and nothing has begun then.
    const extra = await more?.();
    const payment = await this.unheard.begin(purchase);
    if (payment === 'unclear') throw new Ended(unclear);
    if (payment === 'paid') {
      await this.sheets.closeAll();
      return { paid: true };
    }
    if (order.receipt) this.keepReceipt(purchase);
    const request = chinaRequest(order, purchase, this.here.location, extra);
    const answer: Outcome<GatewayReply> = await this.backend.send(order.path, request);
    if (answer.is === 'accepted') return order.next(answer.reply, purchase);
    const mayBePaid = order.charges && isUnsure(answer);
    if (!mayBePaid) this.unheard.takeBack();
    if (answer.is === 'refused' && answer.reply.code === 0 && !order.bare) throw this.wrongReferral(purchase);
    throw failed(answer, order.charges);
  }

  /** The cover lies over the page until the next thing does. */
  private async follow(
    { open, document, qr, secret, paid: charged }: Next,
    purchase: Purchase,
    { confirm, opened }: Means,
    uncover: () => unknown,
  ): Promise<boolean> {
    const { price } = purchase;
    if (open) {
      await uncover();
      await openUrl(open);
      opened?.();
    } else if (document) {
      const { PayFrame } = await import('./pay-frame');
      uncover();
      await this.sheets.show(PayFrame, { document, price }, { size: 'page' }).closed;
    } else if (qr) {
      const [{ QrSheet }, { qrPicture }] = await Promise.all([
        import('./qr-sheet'),
        import('../../device/qr-picture'),
      ]);
      const picture = await qrPicture(qr);
      uncover();
      await this.sheets.show(QrSheet, { picture, price }).closed;
    } else if (secret && confirm) {
      const result = await confirm(secret);
      if (messageOf(result) === paid) this.unheard.heard();
      uncover();
      if (isUnderway(result)) await this.settle(purchase, messageOf(result));
      else await this.dialogs.message(messageOf(result));
    } else if (secret) {
      if (await this.wallet.pay(secret, purchase, uncover)) purchase.settled?.();
    } else if (charged !== undefined) {
      if (charged) this.unheard.heard();
      else this.unheard.takeBack();
      uncover();
      if (charged) await this.settle(purchase, paid);
      else await this.dialogs.message(unpaid);
      return charged;
    } else {
      throw new Error('The answer leads nowhere.');
    }
    return false;
  }

  /** What tells of the purchase takes the place of the word. */
  private settle(purchase: Purchase, word: Message): Promise<void> {
    purchase.settled?.();
    return this.dialogs.message({ ...word, until: this.told(purchase) });
  }

  /** Its own page, or the guest's record while that page does not come. */
  private told({ type }: Purchase): Observable<unknown> {
    const page = type === 'topup' ? 'topup-success' : 'my-subscription-detail';
    const opened = pastEntrance(this.router).pipe(filter((path) => path.endsWith(page)));
    return type === 'topup' ? merge(opened, this.unheard.ended$) : opened;
  }

  private checkNetwork(): void {
    if (!isConnected()) throw new Ended(unsent);
  }

  private checkAmount(key: PaymentKey, purchase: Purchase): void {
    if (isChinaOrder(this.edition, purchase)) return;
    if (purchase.amount >= (gatewayFor(key, purchase).least ?? 0)) return;
    const least = this.translate.instant('swal.Minimum topup value will be 20');
    const unit = this.translate.instant('swal.lo');
    const currency = this.here.country === 'malaysia' ? 'MYR' : 'SGD';
    throw new Ended({ icon: 'error', title: least + currency + unit });
  }

  /** The next one goes to the same address. */
  private keepReceipt({ receipt }: Purchase): void {
    if (!receipt) return;
    const { email, code } = receipt();
    this.payer.remember({ tappay_email: email, tappay_code: code });
  }

  private async checkReferral(purchase: Purchase): Promise<void> {
    const code = purchase.referral?.().trim();
    if (!code) return;
    const answer = await this.backend.send<{ isExists?: number }>(
      '/api/checkAmbassadorCode2',
      { code },
      { verdict: 'ignored' },
    );
    const known = answer.is === 'accepted' ? answer.reply.isExists : undefined;
    if (known === 0) throw this.wrongReferral(purchase);
    if (!known) throw failed(answer);
  }

  private wrongReferral({ referral }: Purchase): Ended {
    referral?.set('');
    return new Ended({ icon: 'error', title: 'swal.Wrong Referral Code' });
  }

  /** Writes an invoice and resolves with its id. Two guests' clocks may show the same moment: the second moves on. */
  private async write({ node, id }: Gateway, invoice: object): Promise<string> {
    if (!id) return this.database.push(dbPath(node), invoice);
    for (let time = Date.now(); ; time++) {
      const key = id === 'ms' ? String(time) : `KR${time}${100 + Math.floor(Math.random() * 900)}`;
      const path = dbPath(node, key);
      try {
        const { committed } = await this.database.transaction(path, (taken) => (taken ? undefined : invoice));
        if (committed) return key;
      } catch {
        // Who may write here need not be allowed to read.
        await this.database.update(path, invoice);
        return key;
      }
    }
  }
}
