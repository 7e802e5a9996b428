import { Injectable, computed, inject } from '@angular/core';
import { isOn } from '../../core/is-on';
import { Guest } from '../../core/user/guest';
import { Subscriptions } from './subscriptions';

/** What invites guests to become members, where there are memberships, as long as they are none. International edition. */
@Injectable()
export class MembershipOffer {
  private readonly guest = inject(Guest);
  private readonly subscriptions = inject(Subscriptions);
  private readonly sells = computed(() => isOn(this.guest.country().show_new_subscription));
  /** Where the account service does not say, none. */
  private readonly isMember = computed(
    () => this.subscriptions.state()?.active ?? (this.subscriptions.failed() ? false : undefined),
  );

  readonly look = computed(() => {
    if (!this.sells() || this.isMember() !== false) return undefined;
    const banner = this.guest.country().new_subscription_banner ?? {};
    return {
      background: banner.backgroundUrl || 'assets/pictures/membership.svg',
      title: banner.title || 'profile2.VIP Membership',
      text: banner.sub_title || 'profile2.Exclusive Perks, Ultimate Privilege!',
    };
  });
  /** Nobody knows yet whether there will be one. */
  readonly waits = computed(() => this.sells() && this.isMember() === undefined);
}
