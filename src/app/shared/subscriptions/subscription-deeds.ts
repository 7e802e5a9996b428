/*
 * Claims a day's rewards and cancels subscriptions, for any part of the app that shows them. Each
 * deed covers the page while the account service answers, then updates the shared session data
 * whatever the outcome, and only after that splits into success and failure. Accepted claims are
 * also announced on `claims$`, so that views can react without being known here.
 */
import { Injectable, inject } from '@angular/core';
import { Subject } from 'rxjs';
import { SsoService } from '../../core/account/sso.service';
import { Backend, Outcome, outcomeOfReply, reasonOf } from '../../core/http/backend';
import { oneAtATime } from '../../core/one-at-a-time';
import { Dialogs } from '../../core/overlays/dialogs';
import { Sheets } from '../../core/overlays/sheets';
import { soundRecords } from '../../core/records/sound-records';
import { DataService } from '../../core/session/data.service';
import { Here } from '../../core/session/here';
import { Subscribed, isClaimable } from './subscription';
import { SubscriptionReward, shownReward } from './rewards';

/** What a guest can do with a subscription. Whatever shows subscriptions loads them anew afterwards. */
@Injectable({ providedIn: 'root' })
export class SubscriptionDeeds {
  private readonly backend = inject(Backend);
  private readonly data = inject(DataService);
  private readonly dialogs = inject(Dialogs);
  private readonly here = inject(Here);
  private readonly sheets = inject(Sheets);
  private readonly sso = inject(SsoService);

  /** Emits the product of each claim that was taken. */
  readonly claims$ = new Subject<Subscribed['product']>();

  /** Fetches the day's rewards, once, and shows them. */
  readonly claim = oneAtATime(async (subscription: Subscribed) => {
    // Leaves quietly, before any cover or request, when there is nothing to claim.
    if (!isClaimable(subscription)) return;
    const uncover = this.dialogs.load('swal.Please wait');
    const asked = this.sso.claimSubscribe(String(subscription.product.id));
    // `finally` lifts the cover however the request ends.
    const outcome = await outcomeOfReply(asked).finally(uncover);
    // Sent before the sheet is awaited, so listeners hear of the claim while the rewards are still
    // on show.
    if (outcome.is === 'accepted') this.claims$.next(subscription.product);
    // A lost answer may have been a yes: the card tells by itself.
    this.data.updateNewSub(Date.now());
    if (outcome.is !== 'accepted') return this.tellFailed(outcome, 'swal.Please try again later');
    // Runs for accepted claims alone and is not awaited, so the sheet does not wait for the count.
    this.countGiftSlots();
    // The reply's data is unchecked, so it is put in order by `key` before `shownReward` looks up
    // each kind.
    const rewards = soundRecords<SubscriptionReward>(outcome.reply.data, 'key').map(shownReward);
    await this.sheets.open(() => import('./rewards-sheet').then((m) => m.RewardsSheet), { rewards });
  });

  readonly cancel = oneAtATime(async ({ product }: Subscribed) => {
    const isSure = await this.dialogs.confirm({
      icon: 'warning',
      title: 'new_subscription.Unsubscribe Now',
      text: 'new_subscription.Are you sure to proceed',
      yes: 'new_subscription.Unsubscribe',
      grave: true,
    });
    if (!isSure) return;
    const uncover = this.dialogs.load('swal.Please wait');
    const outcome = await outcomeOfReply(this.sso.unsubscribeProduct(String(product.id))).finally(uncover);
    // Comes before the check of the outcome, because a request without an answer may still have
    // ended the subscription.
    this.data.updateNewSub(Date.now());
    if (outcome.is !== 'accepted') return this.tellFailed(outcome, 'new_subscription.Failed to unsubscribe');
    this.dialogs.toast({ message: 'new_subscription.Package Unsubscribed', color: 'success' });
  });

  /** The rewards may hold some. */
  private countGiftSlots(): void {
    const { country } = this.here;
    this.backend
      .refresh<{ accumulative?: number; qty?: number }>(
        '/user/getGSlotQty',
        { country },
        { verdict: 'ignored' },
      )
      .subscribe(({ accumulative = 0, qty = 0 }) => {
        // A number absent from the reply is stored as 0.
        this.data.updateGslotAccumulative(accumulative);
        this.data.updateGslotQty(qty);
      });
  }

  /** Without an answer it may be done all the same. */
  private tellFailed(outcome: Outcome<object>, refused: string): void {
    // A lost answer shows its own reason, since the refusal text would claim more than is known;
    // any other failure shows the text of the deed.
    this.dialogs.toast({ message: outcome.is === 'lost' ? reasonOf(outcome) : refused, color: 'danger' });
  }
}
