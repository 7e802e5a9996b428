import { Injectable, computed, inject } from '@angular/core';
import { DataService } from '../../../core/session/data.service';
import { UserLoader } from '../../../core/user/user-loader';

/** The gifts and chests that wait for the guest in the reward list. International edition. */
@Injectable()
export class WaitingRewards {
  private readonly data = inject(DataService);
  private readonly loader = inject(UserLoader);
  private readonly counters = this.data.allRewardInfo.signal;

  readonly total = computed(() => this.counters().total ?? 0);
  /** When the next chest is lost. */
  readonly end = computed(() => (this.counters()['num_friendship'] > 0 ? (this.counters().date ?? 0) : 0));

  /** The last chest goes at once; after any other, the backend knows the next date. */
  lose(): void {
    const counters = this.counters();
    if (counters['num_friendship'] > 1) this.loader.getAllRewardList();
    else this.data.updateAllRewardList({ ...counters, num_friendship: 0, total: this.total() - 1 });
  }
}
