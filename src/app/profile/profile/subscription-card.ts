/*
 * Draws one of the guest's subscriptions, with tabs for changing between several, or an offer when
 * none can be selected. The list arrives as a signal, a tab sets an index into it, and the
 * remaining time, the bar and the claimed state are derived from the entry at that index. The time
 * and the bar also follow a shared clock, so they move on without a timer here. Claiming hands the
 * entry itself to SubscriptionDeeds, and the other buttons only open places. With neither an entry
 * nor an offer nothing is rendered, which is what the style for the empty host relies on.
 */
import { Component, computed, inject, linkedSignal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { Rounds } from '../../core/http/rounds';
import { isOn } from '../../core/is-on';
import { Places } from '../../core/navigation/places';
import { MembershipOffer } from '../../shared/subscriptions/membership-offer';
import { renewal, timeGone } from '../../shared/subscriptions/renewal';
import { isClaimable } from '../../shared/subscriptions/subscription';
import { SubscriptionDeeds } from '../../shared/subscriptions/subscription-deeds';
import { Subscriptions } from '../../shared/subscriptions/subscriptions';

/** What the guest subscribes to, with the day's rewards, or the way to a subscription. International edition. */
@Component({
  selector: 'app-subscription-card',
  imports: [TranslatePipe],
  providers: [MembershipOffer],
  template: `
    @if (selected(); as one) {
      <section>
        @if (one.product.thumbnail; as picture) {
          <img [src]="picture" alt="" />
        }
        <div class="tabs" role="tablist">
          @for (other of all(); track $index) {
            <button type="button" role="tab" [attr.aria-selected]="other === one" (click)="place.set($index)">
              {{ other.product.label || '-' }}
              @if (isClaimable(other)) {
                <i></i>
              }
            </button>
          }
        </div>
        @if (left(); as left) {
          <p class="second small-text figures">{{ left.text | translate: { time: left.time } }}</p>
        }
        <span class="bar"
          ><b [style.scale]="gone() / 100 + ' 1'" [style.background]="one.colours['bar_color']"></b
        ></span>
        <div class="do">
          <button type="button" class="quiet" (click)="places.open('subscription-my')">
            {{ 'new_subscription.View more' | translate }}
          </button>
          <!-- What is no longer sold has nothing to claim. -->
          @if (isClaimable(one) || isClaimed()) {
            <button
              type="button"
              [class]="isClaimed() ? 'quiet' : 'spot'"
              [disabled]="isClaimed()"
              (click)="deeds.claim(one)"
            >
              {{ (isClaimed() ? 'new_subscription.Claimed' : 'new_subscription.Claim') | translate }}
            </button>
          }
        </div>
      </section>
    } @else if (offer(); as offer) {
      <button
        type="button"
        class="offer"
        [style.background-image]="picture()"
        (click)="places.open('subscription')"
      >
        <strong>{{ offer.title | translate }}</strong>
        <span>{{ offer.text | translate }}</span>
      </button>
    }
  `,
  styles: `
    /* Keeps the room for what comes. */
    :host:empty {
      height: 104px;
      border-radius: var(--corner-m);
      background: var(--card);
    }
    section {
      display: grid;
      gap: 12px;
      padding: 16px;
      border-radius: var(--corner-m);
      background: var(--card);
    }
    section > img {
      height: 44px;
      max-width: 100%;
      object-fit: contain;
      object-position: left;
    }
    .tabs {
      display: flex;
      gap: 18px;
      overflow-x: auto;
      scrollbar-width: none;
    }
    .tabs button {
      position: relative;
      min-height: var(--touch);
      border-bottom: 2px solid transparent;
      font-weight: 700;
      white-space: nowrap;
      color: var(--text-3);
    }
    .tabs [aria-selected='true'] {
      border-color: var(--accent);
      color: var(--text);
    }
    .tabs i {
      position: absolute;
      top: 8px;
      right: -9px;
      width: 7px;
      height: 7px;
      border-radius: 50%;
      background: var(--spot-from);
    }
    .bar {
      display: block;
      height: 5px;
      border-radius: 3px;
      overflow: hidden;
      background: var(--line);
    }
    .bar b {
      display: block;
      height: 100%;
      background: var(--spotlight);
      transform-origin: 0;
    }
    .do {
      display: grid;
      grid-auto-columns: 1fr;
      grid-auto-flow: column;
      gap: 10px;
    }
    .offer {
      display: grid;
      align-content: center;
      gap: 4px;
      width: 100%;
      min-height: 104px;
      padding: 16px 18px;
      border-radius: var(--corner-m);
      background: #2a1636 right / cover;
      text-align: start;
    }
    /* They end where the crown begins. */
    .offer > * {
      max-width: calc(100% - 104px);
    }
    .offer span {
      font-size: 0.875rem;
    }
    .offer strong {
      font: 700 min(1.0625rem, 5vw) var(--heading);
    }
  `,
})
export class SubscriptionCard {
  /**
   * The clock is kept as a signal and read inside the computed values below, so they are worked
   * out again when it changes.
   */
  private readonly now = inject(Rounds).now;
  protected readonly places = inject(Places);
  protected readonly deeds = inject(SubscriptionDeeds);
  protected readonly all = inject(Subscriptions).all;
  /**
   * The component lists MembershipOffer among its own providers, so each card has its own
   * instance, which goes when the card does.
   */
  protected readonly offer = inject(MembershipOffer).look;
  /**
   * JSON.stringify puts the address in double quotes and escapes any quotes within it, so an
   * address with spaces or brackets stays a single CSS url. The template reads this only in the
   * branch where an offer exists.
   */
  protected readonly picture = computed(() => `url(${JSON.stringify(this.offer()?.background)})`);

  /**
   * A separate computed, because it passes on a change only when the number differs. A refreshed
   * list of the same length therefore leaves the chosen tab alone.
   */
  private readonly count = computed(() => this.all()?.length);
  /**
   * The tabs write to it, and a new count puts it back to 0. With tab 2 open and three entries, a
   * refresh to three keeps 2, while a refresh to two returns to 0; otherwise the index would lie
   * past the end and the card would fall back to the offer.
   */
  protected readonly place = linkedSignal({ source: this.count, computation: () => 0 });
  /**
   * Undefined while there is no list and also for an empty one; the template takes both as the cue
   * to look for an offer.
   */
  protected readonly selected = computed(() => this.all()?.[this.place()]);
  /**
   * Passes a missing selection through as undefined, so renewal is called only with a real entry
   * and the template leaves the line out.
   */
  protected readonly left = computed(() => {
    const selected = this.selected();
    return selected && renewal(selected, this.now());
  });
  /**
   * A percentage: the template divides it by 100 for the horizontal scale, so 40 gives a bar of
   * 0.4 of the width. The empty object lets timeGone run when nothing is selected.
   */
  protected readonly gone = computed(() => timeGone(this.selected() ?? {}, this.now()));
  /**
   * Keeps the button in view, disabled and in its quiet style, once the reward is claimed, even if
   * the entry no longer counts as claimable.
   */
  protected readonly isClaimed = computed(() => isOn(this.selected()?.product.isClaimed));
  /**
   * A template reaches only members of its class, so the imported function is repeated here for
   * the dots on the tabs and for the claim button.
   */
  protected readonly isClaimable = isClaimable;
}
