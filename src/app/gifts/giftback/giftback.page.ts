/*
 * Asks the guest whether to return a gift to a singer who is on stage. The user id from the
 * address loads the profile, from which the picture, the name and the pronoun are derived.
 * Cancelling closes the page, while confirming first stores the singer's outlet and then leads
 * through home to the gift page.
 */
import { Component, computed, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { Edition } from '../../core/edition';
import { Backend } from '../../core/http/backend';
import { loading } from '../../core/http/loading';
import { Places } from '../../core/navigation/places';
import { injectClose } from '../../core/overlays/sheets';
import { Here, storedOutlet } from '../../core/session/here';
import { Picture } from '../../ui/picture';

interface Singer {
  name?: string;
  picture?: string;
  gender?: string;
}

/** Somebody who has once sent the guest a gift is on stage now: the guest may return one. */
@Component({
  selector: 'app-giftback',
  imports: [Picture, TranslatePipe],
  template: `
    <div class="sheet">
      <ui-picture [src]="singer().picture" [name]="singer().name" />
      <h2>{{ singer().name }}</h2>
      <p class="now">{{ 'giftback.Performing Now' | translate }}</p>
      <p class="second">
        {{ (isWoman() ? 'giftback.She' : 'giftback.He') | translate
        }}{{ 'giftback.sent you Gift before, would you like to return a gift' | translate }}
      </p>
      <div class="choice">
        <button type="button" class="quiet" (click)="cancel()">{{ 'giftback.Cancel' | translate }}</button>
        <button type="button" class="spot" (click)="confirm()">
          {{ 'giftback.Send Gift' | translate }}
        </button>
      </div>
    </div>
  `,
  styles: `
    .sheet {
      justify-content: center;
      min-height: 100%;
      text-align: center;
    }
    ui-picture {
      --size: 112px;
      align-self: center;
      box-shadow:
        0 0 0 4px var(--accent),
        0 0 60px -6px var(--accent);
    }
    h2 {
      font-size: var(--size-title);
    }
    .now {
      margin-top: -12px;
      font-weight: 700;
      color: var(--accent);
    }
    .choice {
      display: grid;
      grid-template-columns: 1fr 1fr;
      gap: 12px;
      margin-top: 8px;
    }
  `,
})
export class GiftbackPage {
  private readonly backend = inject(Backend);
  private readonly edition = inject(Edition);
  private readonly here = inject(Here);
  private readonly places = inject(Places);

  readonly userid = input<string>();
  /** The outlet where they sing. */
  readonly location = input<string>();
  private readonly close = injectClose(this.edition.tab('home'));

  /**
   * Follows the user id. The extra parameter goes along in every edition but China.
   */
  private readonly profile = loading((userid) => {
    const from = this.edition.is('china') ? {} : { from: '5' };
    return this.backend.read<Singer>('/api/getProfile', { ...from, userid, country: this.here.country });
  }, this.userid);
  /**
   * An empty record stands in until the profile is there, so the template can read its fields at
   * any time.
   */
  protected readonly singer = computed(() => this.profile.value() ?? {});
  /**
   * Any f will do, in either case: "F" and "female" give She. "male", or no gender at all, gives
   * He.
   */
  protected readonly isWoman = computed(() => /f/i.test(this.singer().gender ?? ''));

  protected cancel(): void {
    void this.close();
  }

  protected async confirm(): Promise<void> {
    // The guest follows them there. An address could name any place.
    const location = this.location();
    // An outlet that is not known leaves the stored one as it was, and the way to the gifts goes
    // on all the same.
    if (location && this.here.outlet(location)) storedOutlet.write(location);
    await this.places.goHome();
    // Each step is awaited before the next, and the gift page comes last, so that neither going
    // home nor closing can take its place.
    await this.close();
    await this.places.open('gift');
  }
}
