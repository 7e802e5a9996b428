/*
 * Lists the membership packages and, for an applicant whose time has not run out, a heading with a
 * countdown above them. The packages are read from the edition's store, and the loader is used for
 * its state, which the placeholder shows while the list is empty. Touching a package opens its
 * details by its number.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { timeOutline } from 'ionicons/icons';
import { EMPTY, last } from 'rxjs';
import { Edition } from '../../core/edition';
import { loading } from '../../core/http/loading';
import { Places } from '../../core/navigation/places';
import { LiveValues } from '../../core/realtime/live-values';
import { MembershipPackage } from '../../core/records/market';
import { inLanguage } from '../../core/texts/by-language';
import { moneyText, wholeMoney } from '../../core/texts/figures';
import { Languages } from '../../core/texts/languages';
import { guestLoader } from '../../core/user/guest-loader';
import { Guest } from '../../core/user/guest';
import { Countdown } from '../../ui/countdown';
import { PageHeader } from '../../ui/page-header';
import { Placeholder } from '../../ui/placeholder';

/** The packages for those who have applied, and how long they may choose. */
@Component({
  selector: 'app-campaign-package',
  imports: [Countdown, IonContent, IonIcon, PageHeader, Placeholder],
  template: `
    <ui-page-header (back)="places.back()" />
    <ion-content>
      <div class="column">
        @if (until(); as until) {
          <header>
            <h1>{{ title() }}</h1>
            <span class="clock">
              <ion-icon name="time-outline" aria-hidden="true" />
              <ui-countdown id="topup-package" [hours]="true" [until]="until"><i></i></ui-countdown>
            </span>
          </header>
        }
        @for (pack of packs(); track pack.no) {
          <button type="button" (click)="view(pack)">
            <img [src]="pack.thumbnail" alt="" loading="lazy" />
            @if (pack.label_link; as label) {
              <img class="label" [src]="label" alt="" />
            }
            <span class="words">
              <strong>{{ titleOf(pack) }}</strong>
              <span class="price figures">{{ price(pack) }}</span>
            </span>
          </button>
        } @empty {
          <ui-placeholder
            [state]="loaded.state()"
            nothing="campaign-package.No packages yet"
            (again)="loaded.again()"
          />
        }
      </div>
    </ion-content>
  `,
  styles: `
    header {
      display: flex;
      flex-wrap: wrap;
      align-items: center;
      justify-content: space-between;
      gap: 8px 16px;
    }
    .clock {
      display: inline-flex;
      align-items: center;
      gap: 6px;
      font-weight: 700;
      color: var(--careful);
    }
    button {
      position: relative;
      display: grid;
      border-radius: var(--corner-m);
      background: var(--card);
      overflow: hidden;
      text-align: start;
    }
    img {
      width: 100%;
      aspect-ratio: 2;
      object-fit: cover;
    }
    .label {
      position: absolute;
      top: 0;
      left: 0;
      width: 96px;
      aspect-ratio: auto;
    }
    .words {
      display: flex;
      flex-wrap: wrap;
      justify-content: space-between;
      gap: 4px 16px;
      padding: 14px 16px;
    }
    .price {
      font-weight: 700;
      color: var(--accent);
    }
  `,
})
export class CampaignPackagePage {
  private readonly edition = inject(Edition);
  private readonly user = inject(Guest).user;
  private readonly language = inject(Languages).current;
  private readonly country = inject(Guest).country;
  /**
   * China gets a stream that ends without a value, so the signal stays undefined there and
   * LiveValues is not even injected. Elsewhere it holds the latest floatButton value of the
   * country.
   */
  private readonly button = toSignal(
    this.edition.is('china') ? EMPTY : inject(LiveValues).ofCountry<{ package_name?: string }>('floatButton'),
  );
  protected readonly places = inject(Places);
  /**
   * The template draws this list, not the result of the load below, so packages that reach the
   * store by another way show up as well.
   */
  protected readonly packs = this.edition.store.membershipPackageInfo.signal;
  /**
   * Fixed in China. Elsewhere it is the live package_name, and empty until one has come.
   */
  protected readonly title = computed(() =>
    this.edition.is('china') ? 'Singing Contest Application' : (this.button()?.package_name ?? ''),
  );
  /** For applicants, as long as there is time. */
  protected readonly until = computed(() => {
    // The expiry is compared with Date.now(), so it has to be in milliseconds since 1970. A record
    // without one counts as 0, which is long past, and the whole heading stays away.
    const { applicant, applicantexpiry = 0 } = this.user();
    return (applicant as unknown) !== null && applicantexpiry > Date.now() ? applicantexpiry : undefined;
  });

  /** Home has loaded them already for whoever comes from there. */
  private readonly loader = inject(guestLoader);
  /**
   * The second argument is settled once, when the page is made: undefined if the store has
   * packages by then, true if it has none. The loader may send several values, and last() lets
   * only the final one through when its stream completes.
   */
  protected readonly loaded = loading(
    () => this.loader.memberships(this.edition.country()).pipe(last()),
    signal(this.packs().length ? undefined : true),
  );

  constructor() {
    addIcons({ timeOutline });
  }

  protected titleOf({ title }: MembershipPackage): string {
    return inLanguage(title, this.language());
  }

  /**
   * Prices are in hundredths. 12800 leaves no remainder and is written by wholeMoney as 128, while
   * 12850 leaves 50 and goes to moneyText as 128.5. A package without a price is written as 0.
   */
  protected price({ price = 0 }: MembershipPackage): string {
    const write = price % 100 ? moneyText : wholeMoney;
    return write(price / 100, this.country().displayCurrency);
  }

  /**
   * The package's no travels as id, the name under which the details page is given it.
   */
  protected view({ no: id }: MembershipPackage): void {
    void this.places.open('subscription-detail', { id });
  }
}
