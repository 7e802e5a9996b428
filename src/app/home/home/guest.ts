import { Injectable, Signal, computed, inject } from '@angular/core';
import { Edition } from '../../core/edition';
import { isOn } from '../../core/is-on';
import { ChinaUserInfo } from '../../core/records/user';

/** Who looks at the Home tab, and what the outlet and its country offer. */
@Injectable({ providedIn: 'root' })
export class Guest {
  private readonly edition = inject(Edition);
  private readonly store = this.edition.store;

  readonly user: Signal<ChinaUserInfo> = this.edition.user.signal;
  readonly uid = computed(() => this.user().uid);
  readonly outlet = this.store.outletSettings.signal;
  readonly country = this.store.countrySettings.signal;

  /** Guests may write about the show, unless the country says otherwise. */
  readonly chats = computed(() => isOn(this.country().showChat ?? 1));
  readonly giftSlots = computed(
    () => isOn(this.country().gslot?.status) && isOn(this.outlet().gslot?.status),
  );
}
