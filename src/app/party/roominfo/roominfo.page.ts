/*
 * Presents a party and takes the guest through joining it. The loaded room and members give the
 * free seats and whether the guest belongs already. Joining runs from a confirmation, through a
 * password if the room has one, to a single request; its outcome leads either to the detail page
 * or to one of several messages. A refusal without a known cause is followed by a fresh look at
 * the room, to tell whether it has filled up.
 */
import { Component, computed, inject, input } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { gift, person, shareSocialOutline } from 'ionicons/icons';
import { firstValueFrom } from 'rxjs';
import { reasonOf } from '../../core/http/backend';
import { Places } from '../../core/navigation/places';
import { oneAtATime } from '../../core/one-at-a-time';
import { Dialogs } from '../../core/overlays/dialogs';
import { sameId } from '../../core/session/session-store';
import { Guest } from '../../core/user/guest';
import { PageHeader } from '../../ui/page-header';
import { Picture } from '../../ui/picture';
import { Placeholder } from '../../ui/placeholder';
import { roomNumber, wordOf } from '../room';
import { RoomFacts } from '../room-facts';
import { Rooms, isWrongCode, loadingRoom } from '../rooms';
import { RoomSharing } from '../room-sharing';
import { TreatStrip } from '../treat-strip';

/** What a party is about, who comes, and the way to join it. */
@Component({
  selector: 'app-roominfo',
  imports: [
    IonContent,
    IonFooter,
    IonIcon,
    PageHeader,
    Picture,
    Placeholder,
    RoomFacts,
    TranslatePipe,
    TreatStrip,
  ],
  templateUrl: './roominfo.page.html',
  styleUrl: './roominfo.page.css',
})
export class ChinaRoominfoPage {
  private readonly dialogs = inject(Dialogs);
  private readonly guest = inject(Guest);
  private readonly rooms = inject(Rooms);
  protected readonly places = inject(Places);
  protected readonly sharing = inject(RoomSharing);

  readonly room_id = input('');
  protected readonly loaded = loadingRoom(this.room_id);
  protected readonly room = this.loaded.room;
  protected readonly members = this.loaded.members;
  protected readonly isMember = computed(() =>
    this.members().some(({ userid }) => sameId(userid, this.guest.uid())),
  );
  /**
   * A missing gender counts like an empty one, so this is also true while the room is still
   * loading.
   */
  protected readonly isOpenToAll = computed(() => ['Both', ''].includes(this.room().gender ?? ''));
  /**
   * A capacity of 6 with 4 members leaves 2. Before loading both sides are 0, which gives 0 and
   * not a real count.
   */
  protected readonly freeSeats = computed(() => (this.room().capacity ?? 0) - this.members().length);
  protected readonly numberOf = roomNumber;
  protected readonly wordOf = wordOf;

  protected readonly join = oneAtATime(async () => {
    const agreed = await this.dialogs.confirm({
      icon: 'warning',
      title: 'swal.Join Party',
      text: 'swal.Are you sure want to join',
      yes: 'swal.Join',
      no: 'swal.cancel',
    });
    if (!agreed) return;
    // An empty password counts as none, so such a room is entered without asking.
    if (!this.room().password) return this.enter({}, 'swal.Loading...');
    const password = await this.dialogs.ask({
      title: 'party.Please enter room password',
      placeholder: 'swal.Password',
      secret: true,
    });
    // A dismissed question gives undefined and ends here; an empty answer is still sent and left
    // for the backend to judge.
    if (password !== undefined) await this.enter({ password }, 'swal.Verifying');
  });

  constructor() {
    addIcons({ gift, person, shareSocialOutline });
  }

  protected view(): void {
    void this.places.open('roomdetail', { room_id: this.room().no });
  }

  private async enter(body: object, cover: string): Promise<void> {
    // The room number comes from the address, not from the loaded room, and the password is added
    // only when one was asked for.
    const outcome = await this.rooms.change('/api/insertparty', { no: this.room_id(), ...body }, cover);
    if (outcome.is === 'accepted') {
      this.dialogs.done('swal.Successfully Join this Party Room');
      this.view();
    } else if (isWrongCode(outcome)) {
      // Only the password is wrong, so the guest stays here and can tap to join again.
      void this.dialogs.message({
        icon: 'error',
        title: 'swal.Wrong Password',
        text: 'swal.Please try again',
      });
    } else if (outcome.is === 'refused' && (await this.isFull())) {
      // Reached only after a refusal; a lost request skips the extra read of the room.
      void this.dialogs.message({ icon: 'error', title: 'party.This party is full' });
    } else {
      // A lost request has a reason worth showing, while a refusal that is still unexplained gets
      // a general text.
      const text = outcome.is === 'lost' ? reasonOf(outcome) : 'swal.Please try again later';
      void this.dialogs.message({ icon: 'error', title: 'swal.Something Went Wrong', text, lasts: 4000 });
    }
  }

  /** A refusal does not say why: somebody may have taken the last seat meanwhile. */
  private async isFull(): Promise<boolean> {
    // Reads the room directly, since the reload begun by the change may not have reached the
    // signals yet. A failed read becomes undefined.
    const now = await firstValueFrom(this.rooms.one(this.room_id())).catch(() => undefined);
    // 6 members at a capacity of 6 is full, 5 is not. If the read failed, 0 is compared with
    // Infinity and the party does not count as full.
    return (now?.userlist?.length ?? 0) >= (now?.data?.capacity ?? Infinity);
  }
}
