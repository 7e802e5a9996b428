/*
 * Keeps a party page in step with its members and lets people out of it. The room number feeds a
 * loader that reads again after every change, and the members it yields decide who is host and who
 * still has a seat. An effect compares the present seat with the last known one and sends the
 * guest back when it has vanished. Leaving by one's own choice clears that memory first, so that
 * the effect stays quiet.
 */
import { Component, computed, effect, inject, input, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { chevronDown, person, shareSocialOutline } from 'ionicons/icons';
import { Places } from '../../core/navigation/places';
import { injectOnceHere } from '../../core/navigation/still-here';
import { oneAtATime } from '../../core/one-at-a-time';
import { Dialogs } from '../../core/overlays/dialogs';
import { sameId } from '../../core/session/session-store';
import { Guest } from '../../core/user/guest';
import { PageHeader } from '../../ui/page-header';
import { Placeholder } from '../../ui/placeholder';
import { PartyRoomMember, roomNumber } from '../room';
import { RoomFacts } from '../room-facts';
import { Rooms, loadingRoom } from '../rooms';
import { RoomSharing } from '../room-sharing';
import { PartyChat } from './party-chat';
import { RedeemButton } from './redeem-button';
import { Seats } from './seats';

/** A party for those who take part: their seats, their chat, and what is served. */
@Component({
  selector: 'app-roomdetail',
  imports: [
    IonContent,
    IonIcon,
    PageHeader,
    PartyChat,
    Placeholder,
    RedeemButton,
    RoomFacts,
    Seats,
    TranslatePipe,
  ],
  templateUrl: './roomdetail.page.html',
  styleUrl: './roomdetail.page.css',
})
export class ChinaRoomdetailPage {
  private readonly dialogs = inject(Dialogs);
  private readonly onceHere = injectOnceHere();
  private readonly rooms = inject(Rooms);
  private readonly uid = inject(Guest).uid;
  protected readonly places = inject(Places);
  protected readonly sharing = inject(RoomSharing);

  readonly room_id = input('');
  /**
   * Runs as a field initialiser because loadingRoom injects services, which works only in an
   * injection context.
   */
  protected readonly loaded = loadingRoom(this.room_id);
  protected readonly room = this.loaded.room;
  protected readonly members = this.loaded.members;
  /**
   * Until the room is loaded it has no userid; the first test then gives false without comparing
   * two missing ids.
   */
  protected readonly isHost = computed(() => !!this.room().userid && sameId(this.room().userid, this.uid()));
  protected readonly numberOf = roomNumber;

  /** From the head of the page, also for who has no seat any more. */
  protected readonly leave = oneAtATime(async () => {
    if (!(await this.wantsToLeave())) return;
    const own = this.members().find((member) => this.isOwn(member));
    // Without a seat there is nothing to remove and the page is simply left; a failed removal
    // keeps the guest here.
    if (own && !(await this.rooms.remove(own, this.room_id(), 'swal.Leaving party'))) return;
    // The reload that follows a removal shows the seat gone. With the flag still set, the effect
    // would report that as a loss.
    this.hadSeat = false;
    this.onceHere(() => this.places.open('roomlist'));
  });

  protected readonly free = oneAtATime(async (member: PartyRoomMember) => {
    if (this.isOwn(member)) {
      // The question comes first: a no skips the request, and a failed request skips the farewell.
      if (!(await this.wantsToLeave()) || !(await this.rooms.remove(member, this.room_id()))) return;
      this.hadSeat = false;
      this.dialogs.done('swal.youve leave this party');
      return this.onceHere(() => this.places.back());
    }
    const agreed = await this.dialogs.confirm({
      icon: 'warning',
      title: 'swal.Remove user',
      text: 'swal.Are you sure you want to remove this user',
      yes: 'swal.Remove',
      no: 'swal.cancel',
      grave: true,
    });
    if (agreed && (await this.rooms.remove(member, this.room_id())))
      this.dialogs.done('swal.User has been removed');
  });

  private readonly isOpen = signal(false);
  /** Until the guest gives it up themselves. */
  private hadSeat = false;

  constructor() {
    addIcons({ chevronDown, person, shareSocialOutline });
    // The members are read before any early return, so the effect runs again on each new list even
    // while the page is closed.
    effect(() => {
      const hasSeat = this.members().some((member) => this.isOwn(member));
      // Whose session ends has lost no seat.
      if (!this.isOpen() || !this.uid()) return;
      // With hadSeat true and a new list without the guest, the message appears once; hadSeat then
      // turns false and later reloads stay silent.
      if (this.hadSeat && !hasSeat) {
        void this.dialogs.message({ icon: 'info', text: 'party.You are no longer at this party' });
        void this.places.back();
      }
      // Not reached while the page is closed, so a seat lost meanwhile is still noticed on the
      // next entry.
      this.hadSeat = hasSeat;
    });
  }

  /** Others may have come and gone. */
  ionViewWillEnter(): void {
    this.isOpen.set(true);
    // Asks for a reload only over a room already shown; otherwise the loader's own state stands.
    if (this.loaded.state() === 'there') this.rooms.lookAgain();
  }

  ionViewWillLeave(): void {
    // Holds the effect back, so a page in the background neither shows messages nor navigates.
    this.isOpen.set(false);
  }

  private isOwn({ userid }: PartyRoomMember): boolean {
    return sameId(userid, this.uid());
  }

  private wantsToLeave(): Promise<boolean> {
    return this.dialogs.confirm({
      icon: 'warning',
      title: 'swal.Leave Party',
      text: 'swal.Are you sure to leave this party',
      yes: 'swal.Leave',
      no: 'swal.cancel',
      grave: true,
    });
  }
}
