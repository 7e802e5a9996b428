import { Injectable, inject } from '@angular/core';
import { Router } from '@angular/router';
import { delay, filter, map, share, tap } from 'rxjs';
import { isKnown } from '../../core/held';
import { ApiReply } from '../../core/http/api-reply';
import { Backend } from '../../core/http/backend';
import { pastEntrance } from '../../core/navigation/past-entrance';
import { ChinaUserInfo } from '../../core/records/user';
import { ChinaDataService } from '../../core/session/china-data.service';
import { Here } from '../../core/session/here';
import { SessionScope } from '../../core/session/session-scope';
import { Purchase } from './purchase';

/** So long the page of a top-up may take to come. */
const pageMs = 1_000;
/** So long a payment waits for the record. */
const patienceMs = 8_000;

/** A payment, with the sum from before it. */
interface Begun {
  purchase: Purchase;
  sum: number;
}

/**
 * China tells of a top-up by one frame, which a phone never gets that sleeps while the bank's app is in front. The guest's
 * record tells it, too: nothing else raises the sum of all top-ups.
 */
@Injectable({ providedIn: 'root' })
export class UnheardTopups {
  private readonly backend = inject(Backend);
  private readonly here = inject(Here);
  private readonly scope = inject(SessionScope);
  private readonly svip = inject(ChinaDataService).userSVIP;

  /** All payments since the guest has last heard what has become of one. */
  private begun: Begun[] = [];

  /** The payment that has ended by what a record says, while its page has not come. */
  readonly ended$ = this.svip.pipe(
    delay(pageMs),
    filter(({ svip_total_kgem }) => hasRisen(this.begun.at(-1), svip_total_kgem)),
    map(() => this.begun.at(-1)!.purchase),
    tap(() => this.heard()),
    share(),
  );

  constructor() {
    pastEntrance(inject(Router))
      .pipe(filter((path) => path.endsWith('topup-success')))
      .subscribe(() => this.heard());
  }

  /** Begins a payment, unless the same goods are paid already, or nobody can tell. */
  async begin(purchase: Purchase): Promise<'begun' | 'paid' | 'unclear'> {
    const recorded = await this.recordedSum();
    if (this.begun.length && recorded === undefined) return 'unclear';
    const isPaid = (one: Begun) => one.purchase.packageId === purchase.packageId && hasRisen(one, recorded);
    if (this.begun.some(isPaid)) return 'paid';
    // The phone's own count is older than a payment that is still open. Here there is none.
    const sum = recorded ?? this.ownSum();
    if (sum !== undefined) this.begun.push({ purchase, sum });
    this.scope.add(() => this.heard());
    return 'begun';
  }

  /** The order of the last one led nowhere: nothing can be paid by it. */
  takeBack(): void {
    this.begun.pop();
  }

  heard(): void {
    this.begun = [];
  }

  /** A guest who has never topped up has none. Undefined when the record does not come. */
  private async recordedSum(): Promise<number | undefined> {
    const asked = await this.backend.send<ApiReply<ChinaUserInfo>>(
      '/user/getUserInfo',
      { country: this.here.country },
      { verdict: 'optional', repeats: true, patience: patienceMs },
    );
    if (asked.is !== 'accepted' || !asked.reply.data) return undefined;
    return asked.reply.data.svip?.svip_total_kgem ?? 0;
  }

  private ownSum(): number | undefined {
    return isKnown(this.svip) ? (this.svip.value.svip_total_kgem ?? 0) : undefined;
  }
}

const hasRisen = (begun: Begun | undefined, sum = 0) => !!begun && sum > begun.sum;
