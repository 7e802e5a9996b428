/*
 * Draws two buttons from the guest's record: one to the top-up leaderboard, with the overall rank
 * when there is one, and one to the membership page. The second appears where the country's
 * settings switch it on. Its name and looks depend on the tier that membershipOf finds: a member
 * sees a gold button with the expiry date, anybody else a lock and the word to unlock.
 */
import { Component, computed, inject } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { lockClosed, trophy } from 'ionicons/icons';
import { isOn } from '../../../core/is-on';
import { DataService } from '../../../core/session/data.service';
import { DayPipe } from '../../../core/texts/day';
import { Guest } from '../../../core/user/guest';
import { Rounds } from '../../../core/http/rounds';
import { Places } from '../../../core/navigation/places';
import { membershipOf } from '../../../shared/subscriptions/membership';

/** The guest's place among the SVIPs, and the membership. International edition. */
@Component({
  selector: 'app-guest-doors',
  imports: [DayPipe, IonIcon, TranslatePipe],
  template: `
    <button type="button" class="rank" (click)="places.open('topup-leaderboard')">
      <ion-icon name="trophy" aria-hidden="true" />
      <span class="unseen">{{ 'home2.SVIP ranking' | translate }}</span>
      @if (user().svip_ranking?.overall; as place) {
        <span class="figures">{{ place }}</span>
      }
    </button>
    @if (sold()) {
      <button
        type="button"
        class="member"
        [class.gold]="tier().isMember"
        (click)="places.open('membership2')"
      >
        <span class="one-line">{{ tier().name }}</span>
        @if (tier().isMember) {
          <span class="one-line figures">{{ user().vip_expiry | day: 'short' }}</span>
        } @else {
          <span class="one-line"
            ><ion-icon name="lock-closed" aria-hidden="true" />{{ 'home2.unlock' | translate }}</span
          >
        }
      </button>
    }
  `,
  styles: `
    :host {
      display: flex;
      flex: none;
      gap: 8px;
    }
    button {
      display: grid;
      align-content: center;
      min-width: var(--touch);
      min-height: var(--touch);
      border-radius: var(--corner-s);
      background: var(--card);
      font-size: 0.75rem;
      font-weight: 700;
      line-height: 1.35;
      text-align: center;
      color: var(--text-2);
    }
    .rank {
      justify-items: center;
    }
    .rank ion-icon {
      font-size: 1.125rem;
      color: var(--kpoint);
    }
    .member {
      max-width: 92px;
      padding-inline: 10px;
    }
    .member span + span {
      font-weight: 600;
      color: var(--text-3);
    }
    .member ion-icon {
      margin-right: 3px;
      vertical-align: -1px;
    }
    .gold,
    .gold span + span {
      color: #2a1703;
    }
    .gold {
      background: linear-gradient(120deg, #ffe7a0, #f5a93b);
    }
  `,
})
export class GuestDoors {
  private readonly data = inject(DataService);
  private readonly settings = inject(Guest).country;
  /**
   * The time as Rounds keeps it, not Date.now(), so the membership is judged by the same time that
   * others take from there.
   */
  private readonly now = inject(Rounds).now;
  /**
   * The tiers as a signal: should they arrive after the guest's record, the tier is worked out
   * again.
   */
  private readonly tiers = this.data.membershipInfo.signal;
  protected readonly places = inject(Places);
  protected readonly user = inject(Guest).user;

  /**
   * While the setting is missing or off, the button is left out altogether, not just disabled.
   * What counts as on is left to isOn.
   */
  protected readonly sold = computed(() => isOn(this.settings()['showMembership']));
  /**
   * Computed, because the template asks for it several times: membershipOf runs once for all of
   * them, and again when one of the values it read has changed.
   */
  protected readonly tier = computed(() => membershipOf(this.user(), this.tiers(), this.now()));

  constructor() {
    // The template asks for "lock-closed": addIcons registers a camel-case name in its hyphenated
    // form too, so lockClosed is found.
    addIcons({ lockClosed, trophy });
  }
}
