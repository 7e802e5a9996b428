import { Injectable, computed, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Subject, catchError, defer, distinctUntilChanged, merge, of, switchMap, tap } from 'rxjs';
import { SsoService } from '../../core/account/sso.service';
import { Edition } from '../../core/edition';
import { change, held, loadInto } from '../../core/held';
import { Refused, SsoReply, isRefusal } from '../../core/http/api-reply';
import { Rounds } from '../../core/http/rounds';
import { soundRecords } from '../../core/records/sound-records';
import { DataService } from '../../core/session/data.service';
import { Here } from '../../core/session/here';
import { sameId } from '../../core/session/session-store';
import {
  Plan,
  Product,
  Subscribed,
  Subscription,
  claimed,
  planOf,
  subscriptionState,
  withProducts,
} from './subscription';
import { SubscriptionDeeds } from './subscription-deeds';

/** The memberships that the guest subscribes to, loaded in the rounds of the page that provides it. International edition. */
@Injectable()
export class Subscriptions {
  private readonly data = inject(DataService);
  private readonly edition = inject(Edition);
  private readonly sso = inject(SsoService);
  private readonly here = inject(Here);

  private readonly entries = new Subject<void>();
  /** The last answer did not come. */
  readonly failed = signal(false);
  /** Asked for them, the account service has said no: as far as anybody knows, there are none. */
  private readonly refused = signal(false);
  private readonly loaded = held<Subscribed[] | undefined>(undefined);
  /** Undefined until the account service has answered. What is known stays when a later answer does not come. */
  readonly all = this.loaded.signal;
  readonly state = computed(() => {
    const all = this.all() ?? (this.refused() ? [] : undefined);
    return all && subscriptionState(all);
  });

  constructor() {
    inject(SubscriptionDeeds)
      .claims$.pipe(takeUntilDestroyed())
      .subscribe(({ id }) =>
        change(this.loaded, (all) => all?.map((one) => (sameId(one.product.id, id) ? claimed(one) : one))),
      );
    inject(Rounds)
      .each(() =>
        merge(this.data.newSubInfo.pipe(distinctUntilChanged()), this.entries).pipe(
          switchMap(() =>
            defer(() => this.load()).pipe(
              loadInto(this.loaded, (all) => all),
              tap(() => this.failed.set(false)),
              catchError(() => of(this.failed.set(true))),
            ),
          ),
        ),
      )
      .subscribe();
  }

  /** For a guest who comes back to the page: a new day has new rewards. */
  again(): void {
    if (this.all() || this.failed()) this.entries.next();
  }

  private async load(): Promise<Subscribed[]> {
    // The China edition has no such service.
    if (this.edition.is('china')) return [];
    const { country } = this.here;
    const asked = this.sso.getMySubscription(country).then(listOf<Subscription>);
    const subscriptions = await asked.catch((error) => {
      this.refused.set(isRefusal(error));
      throw error;
    });
    if (!subscriptions.length) return [];
    const products = listOf<Product>(await this.sso.getSubProduct('MEMBERSHIP', country));
    return withProducts(subscriptions, products);
  }
}

/** The plans that a country sells; rejects where the account service says nothing of them. */
export async function plansOf(sso: SsoService, country: string): Promise<Plan[]> {
  return listOf<Product>(await sso.getSubProduct('MEMBERSHIP', country)).map(planOf);
}

function listOf<T extends object>({ status, data }: SsoReply<unknown>): T[] {
  if (status !== 'SUCCESS' || !Array.isArray(data)) throw new Refused();
  return soundRecords<T>(data);
}
