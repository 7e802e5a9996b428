/*
 * Keeps one signal that tells whether the guest has a membership. Each round of the visit, and
 * each change of `newSubInfo` within it, loads the subscriptions again. A newer load takes the
 * place of one still under way, so a late answer can't overwrite a fresher one.
 */
import { Injectable, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { distinctUntilChanged, switchMap } from 'rxjs';
import { SsoService } from '../../../core/account/sso.service';
import { SsoReply } from '../../../core/http/api-reply';
import { DataService } from '../../../core/session/data.service';
import { HomeVisit } from '../home-visit';
import { Product, Subscription, SubscriptionState, subscriptionState } from './subscription';

/** Whether the guest subscribes to a membership. International edition. */
@Injectable()
export class Subscriptions {
  private readonly data = inject(DataService);
  private readonly sso = inject(SsoService);
  private readonly visit = inject(HomeVisit);

  /** Undefined until the account service has answered. */
  readonly state = toSignal(
    this.visit
      .eachRound(() => this.data.newSubInfo.pipe(distinctUntilChanged()))
      .pipe(switchMap(() => this.load())),
  );

  private async load(): Promise<SubscriptionState> {
    const { country } = this.visit;
    try {
      const subscriptions = listOf<Subscription>(await this.sso.getMySubscription(country));
      // Without subscriptions the products aren't needed, which spares the second request.
      if (!subscriptions.length) return { active: false };
      return subscriptionState(
        subscriptions,
        listOf<Product>(await this.sso.getSubProduct('MEMBERSHIP', country)),
      );
    } catch {
      // A failed request keeps the last known state; before any answer it counts as no membership.
      return this.state() ?? { active: false };
    }
  }
}

/**
 * An unsuccessful reply, or one without an array, gives an empty list instead of an error.
 */
function listOf<T>({ status, data }: SsoReply<unknown>): T[] {
  return status === 'SUCCESS' && Array.isArray(data) ? data : [];
}
