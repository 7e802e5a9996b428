import { Injectable, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { distinctUntilChanged, switchMap } from 'rxjs';
import { SsoService } from '../../core/account/sso.service';
import { SsoReply } from '../../core/http/api-reply';
import { Rounds } from '../../core/http/rounds';
import { DataService } from '../../core/session/data.service';
import { Here } from '../../core/session/here';
import { Product, Subscription, SubscriptionState, subscriptionState } from './subscription';

/** Whether the guest subscribes to a membership, loaded in the rounds of the page that provides it. International edition. */
@Injectable()
export class Subscriptions {
  private readonly data = inject(DataService);
  private readonly sso = inject(SsoService);
  private readonly here = inject(Here);

  /** Undefined until the account service has answered. */
  readonly state = toSignal(
    inject(Rounds).each(() =>
      this.data.newSubInfo.pipe(
        distinctUntilChanged(),
        switchMap(() => this.load()),
      ),
    ),
  );

  private async load(): Promise<SubscriptionState> {
    const { country } = this.here;
    try {
      const subscriptions = listOf<Subscription>(await this.sso.getMySubscription(country));
      if (!subscriptions.length) return { active: false };
      return subscriptionState(
        subscriptions,
        listOf<Product>(await this.sso.getSubProduct('MEMBERSHIP', country)),
      );
    } catch {
      return this.state() ?? { active: false };
    }
  }
}

function listOf<T>({ status, data }: SsoReply<unknown>): T[] {
  return status === 'SUCCESS' && Array.isArray(data) ? data : [];
}
