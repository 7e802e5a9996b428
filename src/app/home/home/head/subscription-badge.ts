/*
 * Draws one button whose look, words and target follow the subscription state. The template first
 * asks whether the country sells subscriptions and whether a state has arrived; without both there
 * is no button. An inactive state invites the guest to join, an active one with something
 * claimable offers the claim, and any other active one leads to the guest's own subscription.
 */
import { Component, computed, inject } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { diamondOutline, gift } from 'ionicons/icons';
import { isOn } from '../../../core/is-on';
import { Subscriptions } from '../../../shared/subscriptions/subscriptions';
import { Guest } from '../../../core/user/guest';
import { Places } from '../../../core/navigation/places';

/** What the guest subscribes to; that something waits to be fetched; or the way to a subscription. */
@Component({
  selector: 'app-subscription-badge',
  imports: [IonIcon, TranslatePipe],
  template: `
    @if (sold() && state(); as state) {
      <button
        type="button"
        [class.claim]="state.claimable"
        [style.background]="own() ? state.background : null"
        [style.color]="own() ? state.colour : null"
        (click)="places.open(state.active ? 'subscription-my' : 'subscription')"
      >
        @if (!state.active) {
          <ion-icon name="diamond-outline" aria-hidden="true" />
          <span>{{ 'new_subscription.Join' | translate }}</span>
        } @else if (state.claimable) {
          <ion-icon name="gift" aria-hidden="true" />
          <span>{{ 'new_subscription.Claim' | translate }}</span>
        } @else {
          <img [src]="state.thumbnail" alt="" />
          <span>{{ 'new_subscription.View Info' | translate }}</span>
        }
      </button>
    }
  `,
  styles: `
    :host {
      display: contents;
    }
    button {
      position: relative;
      display: flex;
      flex: none;
      align-items: center;
      justify-content: center;
      gap: 6px;
      min-width: var(--touch);
      min-height: 36px;
      margin-block: 4px;
      padding: 4px 12px;
      border-radius: 999px;
      background: #3a2c17 center / cover;
      font-size: 0.8125rem;
      font-weight: 700;
      color: #ffe2a8;
    }
    /* The finger finds more than the eye sees. */
    button::after {
      content: '';
      position: absolute;
      inset: -4px 0;
    }
    .claim {
      color: var(--on-spot);
      background: var(--spotlight);
    }
    ion-icon {
      font-size: 1.125rem;
    }
    /* On a small phone the outlet's name needs the room. */
    @media (max-width: 359px) {
      span {
        position: absolute;
        clip-path: inset(50%);
      }
    }
    img {
      height: 20px;
      max-width: 64px;
      object-fit: contain;
    }
  `,
})
export class SubscriptionBadge {
  private readonly settings = inject(Guest).country;
  protected readonly places = inject(Places);
  /**
   * Empty until the service has something to tell, which is why the template and the computed
   * below both allow for a missing value. The product's background and colour are applied inline
   * while nothing is claimable; with a claim waiting they become null, and the claim class of the
   * stylesheet shows through.
   */
  protected readonly state = inject(Subscriptions).state;
  /**
   * HomeHead reads the same switch to decide whether its scan button has room for a text, so a
   * change of the condition here has to be made there too.
   */
  protected readonly sold = computed(() => isOn(this.settings().show_new_subscription));
  /** Drawn in the product's own colours. */
  protected readonly own = computed(() => !!this.state()?.active && !this.state()?.claimable);

  constructor() {
    // The template asks for these two icons by their dashed names, and an icon that is not
    // registered would stay blank.
    addIcons({ diamondOutline, gift });
  }
}
