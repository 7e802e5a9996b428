/*
 * Shows two lists behind a segment: the packages on sale, and those the guest has bought. Both are
 * read from signals of the store, while one shared load tells how the fetching stands. When a list
 * is empty, the placeholder goes by the state of that load, so a failure can be told from a list
 * with nothing in it. A tap on a card opens the matching detail page, with the number of the
 * record as its id.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe } from '@ngx-translate/core';
import { Edition } from '../../core/edition';
import { loading } from '../../core/http/loading';
import { isOff, isOn } from '../../core/is-on';
import { Places } from '../../core/navigation/places';
import { injectClose } from '../../core/overlays/sheets';
import { MembershipPackage } from '../../core/records/market';
import { TextByLanguage } from '../../core/records/settings';
import { DayPipe } from '../../core/texts/day';
import { wholeMoney } from '../../core/texts/figures';
import { Languages } from '../../core/texts/languages';
import { guestLoader } from '../../core/user/guest-loader';
import { translatedChoices } from '../../core/texts/translated-choices';
import { PageHeader } from '../../ui/page-header';
import { Placeholder } from '../../ui/placeholder';
import { Segment } from '../../ui/segment';
import { packageText } from '../package-text';

/** The packages on sale, and those that the guest has. */
@Component({
  selector: 'app-my-subscribe',
  imports: [DayPipe, IonContent, PageHeader, Placeholder, Segment, TranslatePipe],
  template: `
    <ui-page-header [heading]="'my-subscribe.Subscription' | translate" (back)="back()" />
    <ion-content>
      <div class="column">
        <ui-segment [(value)]="tab" [choices]="tabs()" [label]="'my-subscribe.Subscription' | translate" />
        @if (tab() === 'browse') {
          @for (one of onSale(); track one.no) {
            <button type="button" (click)="places.open('subscription-detail', { id: one.no })">
              <img [src]="one.thumbnail" alt="" loading="lazy" />
              <span class="what">
                <strong>{{ text(one.title) }}</strong>
                <span class="second small-text">{{ text(one.description) }}</span>
                @if (isOn(one.buyagain)) {
                  <span class="price">
                    {{ 'my-subscribe.From' | translate }} {{ price(one) }} /&nbsp;{{
                      'my-subscription-detail.month' | translate
                    }}
                  </span>
                } @else if (isOff(one.buyagain)) {
                  <b class="small-text">{{ 'subscription-detail.Subscribed' | translate }}</b>
                }
              </span>
            </button>
          } @empty {
            <ui-placeholder
              nothing="my-subscribe.nothing"
              [state]="packages.state()"
              (again)="packages.again()"
            />
          }
        } @else {
          @for (one of own(); track one.no) {
            <button type="button" (click)="places.open('my-subscription-detail', { id: one.no })">
              <img [src]="one.thumbnail" alt="" loading="lazy" />
              <span class="what">
                <strong>{{ text(one.title) }}</strong>
                <span class="second small-text two-lines">{{ text(one.description) }}</span>
                <span class="small-text">
                  {{ 'my-subscribe.Expired on' | translate }} {{ one.expiry | day }}
                </span>
              </span>
            </button>
          } @empty {
            <ui-placeholder
              nothing="my-subscribe.You have no packages yet"
              [state]="packages.state()"
              (again)="packages.again()"
            />
          }
        }
      </div>
    </ion-content>
  `,
  styles: `
    .column {
      gap: 12px;
    }
    button {
      display: flex;
      gap: 14px;
      width: 100%;
      padding: 12px;
      border-radius: var(--corner-m);
      background: var(--card);
      text-align: start;
    }
    button:active {
      scale: 0.98;
    }
    img {
      flex: none;
      width: 112px;
      height: 120px;
      border-radius: var(--corner-s);
      object-fit: cover;
      background: var(--raised);
    }
    .what {
      display: flex;
      flex: 1;
      flex-direction: column;
      gap: 4px;
      min-width: 0;
      overflow-wrap: anywhere;
    }
    .what > :last-child {
      margin-top: auto;
    }
    .price {
      font-weight: 700;
      color: var(--accent);
    }
    b {
      align-self: start;
      padding: 4px 12px;
      border-radius: 999px;
      background: color-mix(in srgb, var(--done) 16%, transparent);
      color: var(--done);
    }
  `,
})
export class MySubscribePage {
  /**
   * Stays above store, back and packages: field initialisers run in order, and the first two read
   * it at once.
   */
  private readonly edition = inject(Edition);
  private readonly languages = inject(Languages);
  private readonly loader = inject(guestLoader);
  private readonly store = this.edition.store;
  protected readonly places = inject(Places);
  readonly back = injectClose(this.edition.tab('profile'));

  /** Home may have loaded them already: those are shown meanwhile. */
  protected readonly packages = loading(() => this.loader.memberships(this.edition.country()));
  /**
   * Both lists come from the store rather than from the value of packages, so records that are
   * already there show before the load is done.
   */
  protected readonly onSale = this.store.membershipPackageInfo.signal;
  protected readonly own = this.store.purchasedMembershipPackageInfo.signal;
  /**
   * A template reaches only members of its class, so the two imported functions are exposed as
   * fields. They are asked separately because buyagain may be neither on nor off, and then the
   * card shows neither a price nor the mark of a subscription.
   */
  protected readonly isOn = isOn;
  protected readonly isOff = isOff;

  /**
   * Has to equal a value in lists. The template compares it with 'browse' alone, so any other
   * value shows the guest's own packages.
   */
  protected readonly tab = signal('browse');
  private readonly lists = translatedChoices([
    ['browse', 'my-subscribe.Browse'],
    ['subscribed', 'my-subscribe.My Subscription'],
  ]);
  /**
   * Takes the choices apart by position, so the order in lists matters. With two purchases the
   * second label gets " (2)" at its end; with none it stays plain. The label is changed in a copy,
   * which leaves the translated choice as it was for the next count.
   */
  protected readonly tabs = computed(() => {
    const [browse, own] = this.lists();
    const count = this.own().length;
    return [browse, count ? { ...own, label: `${own.label} (${count})` } : own];
  });

  /**
   * Prices are kept in hundredths: 12800 is handed on as 128, with the currency of the country's
   * settings. A missing price counts as 0.
   */
  protected price({ price = 0 }: MembershipPackage): string {
    return wholeMoney(price / 100, this.store.countrySettings.signal().displayCurrency);
  }

  /**
   * A text that is missing in the guest's language becomes an empty string, so the card keeps its
   * place without it.
   */
  protected text(text?: TextByLanguage): string {
    return packageText(text, this.languages.current());
  }
}
