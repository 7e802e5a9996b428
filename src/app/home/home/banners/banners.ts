import { Component, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { map, take } from 'rxjs';
import { Rounds } from '../../../core/http/rounds';
import { isOn } from '../../../core/is-on';
import { LiveValues } from '../../../core/realtime/live-values';
import { Places } from '../../../core/navigation/places';
import { Switch } from '../../../core/records/settings';
import { soundRecords } from '../../../core/records/sound-records';
import { MembershipOffer } from '../../../shared/subscriptions/membership-offer';

interface Feature {
  status?: Switch;
  picture: string;
  path?: string;
}

/** What the house wants to be seen, side by side on one low shelf, so that the stage keeps its place. */
@Component({
  selector: 'app-banners',
  imports: [TranslatePipe],
  templateUrl: './banners.html',
  styleUrl: './banners.css',
  providers: [MembershipOffer],
})
export class Banners {
  private readonly membership = inject(MembershipOffer);
  private readonly live = inject(LiveValues);
  protected readonly places = inject(Places);

  protected readonly features = toSignal(
    inject(Rounds)
      .each(() => this.live.ofCountry('new_feature_banner').pipe(take(1)))
      .pipe(map((banners) => soundRecords<Feature>(banners, 'picture').filter(({ status }) => isOn(status)))),
  );

  protected readonly offer = this.membership.look;
  /** The shelf keeps its place while it may still be filled. */
  protected readonly waits = computed(() => this.features() === undefined || this.membership.waits());
}
