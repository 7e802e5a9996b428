/*
 * Offers the number of earned slots, their time left and the points towards the next through the
 * same signals in both editions. In each round the backend is asked, and keep() writes the reply
 * where the signals read it. For China that is one record in ChinaDataService; otherwise quantity
 * and points go to DataService, and the expiry stays in this class.
 */
import { Injectable, computed, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { filter } from 'rxjs';
import { dayMs } from '../../../core/days';
import { Edition } from '../../../core/edition';
import { ChinaDataService, GslotState } from '../../../core/session/china-data.service';
import { DataService } from '../../../core/session/data.service';
import { gslotLimit } from '../../../core/session/session-store';
import { Guest } from '../../../core/user/guest';
import { Backend } from '../../../core/http/backend';
import { Rounds } from '../../../core/http/rounds';
import { Here } from '../../../core/session/here';
import { TimeLeft, timeLeft } from './time-left';

/** The places in the queue that the guest has earned with gifts. They lapse a day after the last was earned. */
@Injectable()
export class GiftSlots {
  private readonly guest = inject(Guest);
  private readonly data = inject(DataService);
  private readonly chinaData = inject(ChinaDataService);
  private readonly isChina = inject(Edition).is('china');

  private readonly held = this.chinaData.gslotInfo.signal;
  private readonly earned = this.data.gslotQtySubscribe.signal;
  private readonly points = this.data.gslotAccumulativeSubscribe.signal;
  /**
   * In milliseconds, and used outside China alone. 0 stands for no expiry: it lies in the past, so
   * timeLeft gives undefined.
   */
  private readonly expiry = signal(0);

  readonly quantity = computed(() => (this.isChina ? this.held().qty : this.earned()) ?? 0);
  /** As it was when the backend told it; undefined when there is nothing to use. */
  readonly usable = computed<TimeLeft | undefined>(() => {
    const expiry = this.isChina ? this.held().expiry : this.expiry();
    // Date.now() is no signal, so passing time alone does not count this again. An expiry 90
    // minutes ahead gives 1 with "home2.hour left" and stays so until a signal read here changes.
    return this.quantity() > 0 && this.guest.giftSlots() ? timeLeft(expiry, Date.now()) : undefined;
  });

  /** Gift points towards the next one, and how many it takes. */
  readonly gathered = computed(() => (this.isChina ? this.held().accumulative : this.points()) ?? 0);
  readonly limit = computed(() => gslotLimit(this.guest.country()));

  constructor() {
    const path = this.isChina ? '/user/getUserGSlot' : '/user/getGSlotQty';
    const backend = inject(Backend);
    const here = inject(Here);
    inject(Rounds)
      .each(() =>
        backend.refresh<GslotState>(
          path,
          { country: here.country },
          { verdict: this.isChina ? 'optional' : 'ignored' },
        ),
      )
      .pipe(filter((state) => Object.keys(state).length > 0))
      .subscribe((state) => this.keep(state));
    // This value is the time of earning, so dayMs is added, while the expiry in a reply is stored
    // as it comes. The filter drops 0 and missing values, which would otherwise replace a known
    // expiry.
    this.data.gslotExpirySubscribe
      .pipe(filter(Boolean), takeUntilDestroyed())
      .subscribe((earned) => this.expiry.set(earned + dayMs));
  }

  /**
   * Outside China a field missing from the reply counts as 0: one with just a qty of 2 also clears
   * the points and the expiry. A reply without any field is filtered out before and leaves
   * everything as it was.
   */
  private keep(state: GslotState): void {
    if (this.isChina) return this.chinaData.updateGslot(state, 'object');
    this.data.updateGslotAccumulative(state.accumulative ?? 0);
    this.data.updateGslotQty(state.qty ?? 0);
    this.expiry.set(state.expiry ?? 0);
  }
}
