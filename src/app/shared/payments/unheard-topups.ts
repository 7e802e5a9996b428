import { Injectable, inject } from '@angular/core';
import { Router } from '@angular/router';
import { delay, filter, map, tap } from 'rxjs';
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

/**
 * China tells of a top-up by one frame, which a phone never gets that sleeps while the bank's app is in front. The guest's
 * record tells it, too: nothing else raises the sum of all top-ups.
 */
@Injectable({ providedIn: 'root' })
export class UnheardTopups {
  private readonly backend = inject(Backend);
  private readonly here = inject(Here);
  private readonly scope = inject(SessionScope);

  /** The last payment, with the sum from before it, until the guest has heard what has become of it. */
  private last?: { purchase: Purchase; sum: number };

  /** The payment that has ended by what a record says, while its page has not come. */
  readonly ended$ = inject(ChinaDataService).userSVIP.pipe(
    delay(pageMs),
    filter(({ svip_total_kgem }) => this.hasRisen(svip_total_kgem)),
    map(() => this.last!.purchase),
    tap(() => this.heard()),
  );

  constructor() {
    pastEntrance(inject(Router))
      .pipe(filter((path) => path.endsWith('topup-success')))
      .subscribe(() => this.heard());
  }

  /** Whether the same goods are paid already. Otherwise their payment begins now. */
  async arePaid(purchase: Purchase): Promise<boolean> {
    const { country } = this.here;
    const asked = await this.backend.send<ApiReply<ChinaUserInfo>>(
      '/user/getUserInfo',
      { country },
      { verdict: 'optional', patience: patienceMs },
    );
    const sum = asked.is === 'accepted' ? asked.reply.data?.svip?.svip_total_kgem : undefined;
    if (this.last?.purchase.packageId === purchase.packageId) {
      if (sum === undefined) throw new Error('Nobody says what has become of the last payment.');
      if (this.hasRisen(sum)) return true;
    }
    if (sum !== undefined) this.last = { purchase, sum };
    this.scope.add(() => this.heard());
    return false;
  }

  heard(): void {
    this.last = undefined;
  }

  private hasRisen(sum = 0): boolean {
    return !!this.last && sum > this.last.sum;
  }
}
