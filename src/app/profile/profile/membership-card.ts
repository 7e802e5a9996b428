/*
 * Shows one wide button that leads to the membership page, dressed either as a member's card or as
 * an invitation. The membership is worked out from the guest's record, the known tiers and the
 * current time of the page's rounds, and the benefits follow from the tier found there. All of it
 * is computed, so a change in any of these sources redraws the card.
 */
import { Component, computed, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { isOn } from '../../core/is-on';
import { Rounds } from '../../core/http/rounds';
import { Places } from '../../core/navigation/places';
import { DataService } from '../../core/session/data.service';
import { DayPipe } from '../../core/texts/day';
import { Languages } from '../../core/texts/languages';
import { Guest } from '../../core/user/guest';
import { membershipOf } from '../../shared/subscriptions/membership';

/** The guest's VIP membership and what it brings, or the invitation to one. International edition. */
@Component({
  selector: 'app-membership-card',
  imports: [DayPipe, TranslatePipe],
  template: `
    <button type="button" [class.member]="membership().isMember" (click)="places.open('membership2')">
      @if (membership().isMember) {
        <span class="tier">{{ membership().tier?.id === 'vip2' ? 'V2' : 'V1' }}</span>
        <strong>至尊会员</strong>
        <span>Exclusive Privileges</span>
        <span class="figures">
          {{ 'profile2.Expires on' | translate }} {{ user().vip_expiry | day: 'figures' }}
        </span>
        <ul>
          @for (benefit of benefits(); track benefit) {
            <li class="figures">{{ benefit }}</li>
          }
        </ul>
      } @else {
        <strong>{{ 'profile2.Enjoy Upgrade to VIP' | translate }}</strong>
        <span>{{ 'profile2.Enjoy exclusive privileges now' | translate }}</span>
        <span class="join">{{ 'profile2.Join now' | translate }}</span>
      }
    </button>
  `,
  styles: `
    button {
      position: relative;
      display: grid;
      gap: 4px;
      width: 100%;
      padding: 16px 18px;
      border-radius: var(--corner-m);
      background: linear-gradient(120deg, #3a2c17, #241a0d);
      font-size: var(--size-small);
      text-align: start;
      color: #e9cf9b;
    }
    /* The words make room for what stands at the end. */
    button:not(.member) {
      grid-template-columns: minmax(0, 1fr) auto;
      column-gap: 12px;
    }
    .member strong {
      padding-right: 60px;
    }
    strong {
      font: 700 1.0625rem var(--heading);
      color: #ffe2a8;
    }
    .join,
    .tier {
      padding: 6px 14px;
      border-radius: 999px;
      background: linear-gradient(120deg, #ffe7a0, #f5a93b);
      font-weight: 700;
      color: #2a1703;
    }
    .join {
      grid-area: 1 / 2 / span 2;
      align-self: center;
    }
    .tier {
      position: absolute;
      top: 14px;
      right: 16px;
    }
    ul {
      display: flex;
      flex-wrap: wrap;
      gap: 6px;
      margin: 8px 0 0;
    }
    li {
      padding: 4px 10px;
      border-radius: 999px;
      background: #ffe2a81f;
    }
  `,
})
export class MembershipCard {
  private readonly languages = inject(Languages);
  /**
   * A signal, not a fixed time: the page sets it on each entry, and the membership is then judged
   * against the new moment.
   */
  private readonly now = inject(Rounds).now;
  private readonly tiers = inject(DataService).membershipInfo.signal;
  protected readonly places = inject(Places);
  protected readonly user = inject(Guest).user;

  /**
   * The tier it finds feeds both the V1 or V2 mark and the benefits. The mark reads V2 for the id
   * vip2 and V1 for the rest.
   */
  protected readonly membership = computed(() => membershipOf(this.user(), this.tiers(), this.now()));
  /**
   * Read by the template in the member's branch alone, so the list is not worked out for guests
   * who see the invitation.
   */
  protected readonly benefits = computed(() => {
    const { tier } = this.membership();
    const rights = tier?.authority;
    const inChinese = this.languages.current() === 'Chinese';
    // Returns a list of one text or none, so that spreading it below adds a benefit or leaves no
    // gap. Both wordings are built before the choice, whichever language is current.
    const say = (isGiven: unknown, chinese: string, other: string) =>
      isOn(isGiven) ? [inChinese ? chinese : other] : [];
    // Begins with a space because it is appended to a label: 3 tickets give "Grab Songs x3", and a
    // missing number counts as x0.
    const tickets = ` x${this.user().vip_ticket ?? 0}`;
    // The order here is the order on the card. A tier with specialkp on and an rpmultipfier of 2
    // yields "x2 K POINT", or its Chinese wording. The texts are also the track keys in the
    // template.
    return [
      ...say(tier?.specialkp, `${rights?.rpmultipfier}倍礼物积分`, `x${rights?.rpmultipfier} K POINT`),
      ...say(
        tier?.specialhp,
        `${rights?.honormultipfier}倍荣誉积分`,
        `x${rights?.honormultipfier} HONOR POINT`,
      ),
      ...say(tier?.specialsonglimit, '点歌特权', 'Sing 2 songs'),
      ...say(rights?.skip, `切歌特权${tickets}`, `Grab Songs${tickets}`),
    ];
  });
}
