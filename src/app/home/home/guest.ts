import { Injectable, Signal, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { Edition } from '../../core/edition';
import { isOn } from '../../core/is-on';
import { ChinaUserInfo } from '../../core/records/user';

/** Who looks at the Home tab, and what the outlet and its country offer. */
@Injectable({ providedIn: 'root' })
export class Guest {
  private readonly edition = inject(Edition);
  private readonly store = this.edition.store;

  readonly user: Signal<ChinaUserInfo> = toSignal(this.edition.user, { requireSync: true });
  readonly uid = computed(() => this.user().uid);
  readonly outlet = toSignal(this.store.outletSettings, { requireSync: true });
  readonly country = toSignal(this.store.countrySettings, { requireSync: true });

  /** Guests may write about the show, unless the country says otherwise. */
  readonly chats = computed(() => isOn(this.country().showChat ?? 1));
  readonly giftSlots = computed(
    () => isOn(this.country().gslot?.status) && isOn(this.outlet().gslot?.status),
  );
}
