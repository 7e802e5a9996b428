/*
 * Brings together what several services know about waiting gifts, chests, missions and offers, and
 * opens the sheet or page behind a button. The services hold the state; this component derives one
 * flag from it and otherwise passes it to the template. The sheets are loaded on demand, while the
 * offer leads to a page that depends on the guest's membership.
 */
import { Component, computed, inject } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { flag, gift, heart, ticket } from 'ionicons/icons';
import { isOn } from '../../../core/is-on';
import { Countdown } from '../../../ui/countdown';
import { Friendships } from '../friendships/friendships';
import { Guest } from '../../../core/user/guest';
import { Missions } from '../missions/missions';
import { Places } from '../../../core/navigation/places';
import { Sheets } from '../../../core/overlays/sheets';
import { SlotActions } from '../slot-actions/slot-actions';
import { GiftSlots } from './gift-slots';
import { PackageOffer } from './package-offer';
import { WaitingRewards } from './waiting-rewards';

/**
 * A function, not a promise: the sheet's code is fetched when this is called, and stays out of the
 * code that loads with the page.
 */
const friendships = () => import('../friendships/friendship-sheet').then((m) => m.FriendshipSheet);
const missions = () => import('../missions/mission-sheet').then((m) => m.MissionSheet);

/** What waits for the guest, at the foot of the page: beside the SING button, and never over the queue. */
@Component({
  selector: 'app-floating-buttons',
  imports: [Countdown, IonIcon, TranslatePipe],
  templateUrl: './floating-buttons.html',
  styleUrl: './floating-buttons.css',
})
export class FloatingButtons {
  private readonly guest = inject(Guest);
  protected readonly actions = inject(SlotActions);
  protected readonly friendships = inject(Friendships);
  protected readonly giftSlots = inject(GiftSlots);
  protected readonly missions = inject(Missions);
  protected readonly places = inject(Places);
  private readonly sheets = inject(Sheets);
  /** Both are missing in the China edition. */
  protected readonly offer = inject(PackageOffer, { optional: true });
  /**
   * Optional injection gives null instead of an error where there is no provider, so each use has
   * to allow for null.
   */
  protected readonly rewards = inject(WaitingRewards, { optional: true });

  /** Where guests send each other gifts, the chests wait in the list of all rewards. */
  protected readonly listsRewards = computed(() => !!this.rewards && isOn(this.guest.country().showP2PGift));

  constructor() {
    // Makes the icons available to ion-icon by name.
    addIcons({ flag, gift, heart, ticket });
  }

  protected openFriendships(): void {
    void this.sheets.open(friendships);
  }

  protected openMissions(): void {
    void this.sheets.open(missions);
  }

  protected openOffer(): void {
    // A membership comes first: its id leads to the details of that subscription. Without one, the
    // path comes from the look of the offer, which is undefined until its first value has arrived.
    const { membershipid } = this.guest.user();
    if (membershipid) void this.places.open('my-subscription-detail', { id: membershipid });
    else this.places.follow(this.offer?.look()?.path);
  }
}
