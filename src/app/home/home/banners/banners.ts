import { Component, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { map, take } from 'rxjs';
import { isOn } from '../../../core/is-on';
import { Guest } from '../../../core/user/guest';
import { Rounds } from '../../../core/http/rounds';
import { LiveValues } from '../../../core/realtime/live-values';
import { Places } from '../../../core/navigation/places';
import { Subscriptions } from '../../../shared/subscriptions/subscriptions';

interface Feature {
  status?: boolean;
  picture: string;
  path?: string;
}

/** What the house wants to be seen, side by side on one low shelf, so that the stage keeps its place. */
@Component({
  selector: 'app-banners',
  imports: [TranslatePipe],
  templateUrl: './banners.html',
  styleUrl: './banners.css',
})
export class Banners {
  private readonly guest = inject(Guest);
  private readonly subscription = inject(Subscriptions).state;
  private readonly live = inject(LiveValues);
  protected readonly places = inject(Places);

  protected readonly features = toSignal(
    inject(Rounds)
      .each(() => this.live.ofCountry<Record<string, Feature>>('new_feature_banner').pipe(take(1)))
      .pipe(map((banners) => Object.values(banners ?? {}).filter(({ status }) => status === true))),
  );

  private readonly sellsSubscriptions = computed(() => isOn(this.guest.country().show_new_subscription));
  protected readonly offer = computed(() => {
    if (!this.sellsSubscriptions() || this.subscription()?.active !== false) return undefined;
    const banner = this.guest.country().new_subscription_banner ?? {};
    return {
      background: banner.backgroundUrl ?? 'assets/pictures/membership.svg',
      title: banner.title ?? 'profile2.VIP Membership',
      text: banner.sub_title ?? 'profile2.Exclusive Perks, Ultimate Privilege!',
    };
  });
  /** The shelf keeps its place while it may still be filled. */
  protected readonly waits = computed(
    () => this.features() === undefined || (this.sellsSubscriptions() && !this.subscription()),
  );
}
