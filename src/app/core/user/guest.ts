import { Injectable, Signal, computed, inject } from '@angular/core';
import { filter, take } from 'rxjs';
import { Edition } from '../edition';
import { answerOf } from '../http/backend';
import { isOn } from '../is-on';
import { ChinaUserInfo } from '../records/user';
import { showUnderWay } from '../under-way';

const patienceMs = 8_000;

/** Who holds the phone, and what the outlet and its country offer them. */
@Injectable({ providedIn: 'root' })
export class Guest {
  private readonly edition = inject(Edition);
  private readonly store = this.edition.store;

  readonly user: Signal<ChinaUserInfo> = this.edition.user.signal;
  readonly uid = computed(() => this.user().uid);
  /** The guest's record, once, as soon as it is known who that is. */
  readonly known$ = this.edition.user.pipe(
    // Something of it can be known before.
    filter(({ uid }) => !!uid),
    take(1),
  );

  /** For a deed that must know what they have: waits a while for their record, and goes on without. */
  async arrived(): Promise<void> {
    await showUnderWay(answerOf(this.known$, patienceMs)).catch(() => undefined);
  }

  /** The settings of the outlet, and those of the country. */
  readonly outlet = this.store.outletSettings.signal;
  readonly country = this.store.countrySettings.signal;

  /** Guests may write about the show, unless the country says otherwise. */
  readonly chats = computed(() => isOn(this.country().showChat ?? 1));
  readonly giftSlots = computed(
    () => isOn(this.country().gslot?.status) && isOn(this.outlet().gslot?.status),
  );
}
