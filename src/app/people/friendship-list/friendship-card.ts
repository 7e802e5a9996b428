/*
 * Draws one friendship as a button with the friend, the song, the points and a state. Everything
 * follows from the inputs `entry` and `past` and from the guest's uid, which tells who of the two
 * is the friend. The card does not compare `expire` with the clock itself: the parent says through
 * `past` that the time is over, and this disables the button, changes the state and removes the
 * countdown.
 */
import { DecimalPipe } from '@angular/common';
import { Component, computed, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { isOn } from '../../core/is-on';
import { Places } from '../../core/navigation/places';
import { SongNames } from '../../core/texts/song-names';
import { Guest } from '../../core/user/guest';
import { Countdown } from '../../ui/countdown';
import { Picture } from '../../ui/picture';
import { FriendshipUnlockEntry, otherOf } from '../friendship-unlock';

/** A friendship in the list. While it can be redeemed it leads to how that is done. */
@Component({
  selector: 'app-friendship-card',
  imports: [Countdown, DecimalPipe, Picture, TranslatePipe],
  template: `
    <button type="button" [class.used]="isOn(entry().redeem)" [disabled]="past()" (click)="giftDetails()">
      <ui-picture [src]="friend().picture" [name]="friend().name" />
      <span>
        <strong class="one-line">{{ friend().name }}</strong>
        <small class="one-line">{{ song() }}</small>
        <small class="figures">{{ entry().totalscore ?? 0 | number }} K POINT</small>
      </span>
      <span class="state">
        <b>{{ state() | translate }}</b>
        @if (!past()) {
          <ui-countdown [hours]="true" [until]="entry().expire" />
        }
      </span>
    </button>
  `,
  styles: `
    button {
      --size: 56px;
      display: flex;
      align-items: center;
      gap: 14px;
      width: 100%;
      padding: 14px;
      border-radius: var(--corner-m);
      background: var(--card);
      text-align: start;
    }
    button:disabled {
      color: inherit;
    }
    .used {
      filter: grayscale(1);
    }
    span {
      flex: 1;
      display: grid;
      min-width: 0;
    }
    small {
      color: var(--text-2);
    }
    .state {
      flex: none;
      justify-items: end;
      gap: 4px;
      font-size: var(--size-small);
    }
    b {
      color: var(--accent);
    }
  `,
})
export class FriendshipCard {
  private readonly guest = inject(Guest);
  private readonly names = inject(SongNames);
  private readonly places = inject(Places);

  readonly entry = input.required<FriendshipUnlockEntry>();
  /** Too late to be redeemed. */
  readonly past = input(false);

  /**
   * A template reaches only members of its class, hence this copy of the import. There it grays
   * out a card whose `redeem` is on, whether past or not.
   */
  protected readonly isOn = isOn;
  /**
   * otherOf returns the contributor only when the guest is the singer; while the uid is unknown,
   * the singer is taken for the friend.
   */
  protected readonly friend = computed(() => otherOf(this.entry(), this.guest.uid()));
  /**
   * The path holds both parts: songs/Ploy-Moon.mp4 becomes 'Ploy - Moon'.
   */
  protected readonly song = computed(
    () => `${this.names.singer(this.entry().song)} - ${this.names.title(this.entry().song)}`,
  );
  /**
   * Returns a translation key. `past` is asked first, so `redeem` matters only once the time is
   * over: then 1 gives Redeemed, and 0 or nothing gives Expired.
   */
  protected readonly state = computed(() => {
    if (!this.past()) return 'friendship-list.Redeem';
    return isOn(this.entry().redeem) ? 'friendship-list.Redeemed' : 'friendship-list.Expired';
  });

  /**
   * The details page takes these two values as inputs named `id` and `toFind`, so the names have
   * to stay the same on both sides. A disabled button does not get here, which leaves past
   * friendships without details.
   */
  protected giftDetails(): void {
    void this.places.open('friendship-list-details', { id: this.entry().id, toFind: this.friend().uid });
  }
}
