/*
 * Loads the guest's subscriptions for a page and carries out claiming and unsubscribing. Loading
 * joins each held subscription with the plans on sale in the country; both deeds cover the page
 * while the account service answers and show a toast if it does not report success. A claim is
 * only marked in `claimedNow`, whereas unsubscribing loads the list again.
 */
import { Injectable, inject, signal } from '@angular/core';
import { defer } from 'rxjs';
import { SsoService } from '../../core/account/sso.service';
import { SsoReply } from '../../core/http/api-reply';
import { Backend } from '../../core/http/backend';
import { loading } from '../../core/http/loading';
import { Dialogs } from '../../core/overlays/dialogs';
import { Sheets } from '../../core/overlays/sheets';
import { soundRecords } from '../../core/records/sound-records';
import { DataService } from '../../core/session/data.service';
import { Here } from '../../core/session/here';
import { HeldSubscription, OwnSubscription, ownSubscription } from './own-subscription';
import { Plan, Product, planOf } from './subscription';

/** The plans that the country sells; fails where the account service says nothing of them. */
export async function plansOf(sso: SsoService, country: string): Promise<Plan[]> {
  // A status other than SUCCESS throws in `listOf`, so callers never mistake a failure for an
  // empty shop.
  return listOf<Product>(await sso.getSubProduct('MEMBERSHIP', country)).map(planOf);
}

/** What the guest subscribes to, with its daily rewards, for the page that provides it. International edition. */
@Injectable()
export class OwnSubscriptions {
  private readonly backend = inject(Backend);
  private readonly data = inject(DataService);
  private readonly dialogs = inject(Dialogs);
  private readonly here = inject(Here);
  private readonly sheets = inject(Sheets);
  private readonly sso = inject(SsoService);

  /**
   * `defer` starts a new request at each subscription; a bare promise would hand the same result
   * to every attempt.
   */
  readonly loaded = loading(() => defer(() => this.load()));
  /** A claim stands here until the list is loaded anew. */
  readonly claimedNow = signal<Plan['id'][]>([]);

  /** Fetches the reward of the day, and shows it. */
  async claim({ planId }: OwnSubscription): Promise<void> {
    const uncover = this.dialogs.load('swal.Please wait');
    // A rejected call becomes undefined, so the cover is still lifted and the check below treats
    // it like a refusal.
    const reply = await this.sso.claimSubscribe(String(planId)).catch(() => undefined);
    uncover();
    if (reply?.status !== 'SUCCESS') return this.tell('swal.Please try again later');
    // Marked before the sheet opens, so the page can show the claim while the guest still looks at
    // the rewards.
    this.claimedNow.update((plans) => [...plans, planId!]);
    this.data.updateNewSub(Date.now());
    this.refreshSlots();
    // The sheet's code is imported on demand, when there is something to show.
    const sheet = () => import('./claim-sheet').then((m) => m.ClaimSheet);
    await this.sheets.open(sheet, { rewards: reply.data ?? [] });
  }

  async unsubscribe({ planId }: OwnSubscription): Promise<void> {
    const isSure = await this.dialogs.confirm({
      ...{ icon: 'warning', grave: true },
      ...{ title: 'new_subscription.Unsubscribe Now', text: 'new_subscription.Are you sure to proceed' },
      ...{ yes: 'new_subscription.Unsubscribe', no: 'swal.Keep it' },
    });
    // Nothing has been sent or covered yet, so declining leaves everything as it was.
    if (!isSure) return;
    const uncover = this.dialogs.load('swal.Please wait');
    const reply = await this.sso.unsubscribeProduct(String(planId)).catch(() => undefined);
    uncover();
    if (reply?.status !== 'SUCCESS') return this.tell('new_subscription.Failed to unsubscribe');
    this.data.updateNewSub(Date.now());
    this.loaded.again();
    this.dialogs.done('new_subscription.Package Unsubscribed');
  }

  /** Only an empty list means that there is no subscription. */
  private async load(): Promise<OwnSubscription[]> {
    const { country } = this.here;
    const held = listOf<HeldSubscription>(await this.sso.getMySubscription(country));
    // Without a subscription there is nothing to join, which saves the second request. With one, a
    // failure to get the plans fails the whole load.
    const plans = held.length ? await plansOf(this.sso, country) : [];
    // Cleared only after the replies are in: a load that fails on the way keeps the marks of
    // earlier claims.
    this.claimedNow.set([]);
    return held.map((one) => ownSubscription(one, plans, Date.now()));
  }

  /** A reward may have been a gift slot. */
  private refreshSlots(): void {
    this.backend
      .refresh<{ accumulative?: number; qty?: number }>('/user/getGSlotQty', { country: this.here.country })
      .subscribe(({ accumulative = 0, qty = 0 }) => {
        this.data.updateGslotAccumulative(accumulative);
        this.data.updateGslotQty(qty);
      });
  }

  private tell(message: string): void {
    this.dialogs.toast({ message, position: 'bottom', color: 'danger' });
  }
}

/**
 * Throwing keeps "no answer" apart from "no subscriptions", which `load` reports as an empty list.
 */
function listOf<T extends object>({ status, data }: SsoReply<unknown>): T[] {
  if (status !== 'SUCCESS') throw new Error('The account service gives no list.');
  return soundRecords<T>(data);
}
