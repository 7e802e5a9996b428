/*
 * Gathers what the guest needs at the counter: the steps, the friend to be found with their table,
 * and a QR picture of the guest's own uid. FriendshipCard opens the page with `id` and `toFind`,
 * and these two inputs drive the rest. `id` loads the friendship, `toFind` looks up the table, and
 * `userToFind` merges the two. The guest can also go on to a chat with the friend.
 */
import { Component, computed, inject, input } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { locate, send } from 'ionicons/icons';
import { from, map } from 'rxjs';
import { Edition } from '../../core/edition';
import { Backend } from '../../core/http/backend';
import { loading } from '../../core/http/loading';
import { Places } from '../../core/navigation/places';
import { oneAtATime } from '../../core/one-at-a-time';
import { LiveValues } from '../../core/realtime/live-values';
import { soundRecords } from '../../core/records/sound-records';
import { Guest } from '../../core/user/guest';
import { qrPicture } from '../../device/qr-picture';
import { ChestChat } from '../../shared/chat/chest-chat';
import { FollowButton } from '../../shared/people/follow-button';
import { PageHeader } from '../../ui/page-header';
import { Picture } from '../../ui/picture';
import { FriendshipUnlockEntry, otherOf } from '../friendship-unlock';

/**
 * Each sentence is also the end of its own translation key, so new wording here needs the same
 * change in the translations.
 */
const steps = [
  'Invite the gifter/singer and proceed to the counter together',
  'Have our Karvio staff to scan both of the QR codes',
  'Enjoy the gift prepared by Karvio',
].map((step) => `friendship-list-details.${step}`);

/** How two friends fetch at the counter what their friendship brings. */
@Component({
  selector: 'app-friendship-list-details',
  imports: [FollowButton, IonContent, IonFooter, IonIcon, PageHeader, Picture, TranslatePipe],
  templateUrl: './friendship-list-details.page.html',
  styleUrl: './friendship-list-details.page.css',
})
export class FriendshipListDetailsPage {
  private readonly backend = inject(Backend);
  private readonly chats = inject(ChestChat);
  private readonly guest = inject(Guest);
  private readonly live = inject(LiveValues);
  private readonly translate = inject(TranslateService);
  protected readonly places = inject(Places);
  private readonly isChina = inject(Edition).is('china');
  protected readonly steps = steps;

  /** Of the friendship, and the uid of the other one of the two. */
  readonly id = input('');
  readonly toFind = input('');

  /**
   * The backend answers with a list, of which the first record that soundRecords lets through
   * counts; none gives undefined. An empty id is turned into undefined, so '' is not passed on as
   * an id.
   */
  private readonly friendship = loading(
    (id) =>
      this.backend
        .read<FriendshipUnlockEntry[]>('/api/getFriendshipById', { id })
        .pipe(map((all) => soundRecords<FriendshipUnlockEntry>(all, 'singerid')[0])),
    computed(() => this.id() || undefined),
  );
  /**
   * `uid` stands after the spread, so `toFind` wins over the uid in the entry. It is also there
   * before the friendship has loaded, when spreading undefined adds neither name nor picture.
   */
  protected readonly userToFind = computed(() => {
    const entry = this.friendship.value();
    return { ...(entry && otherOf(entry, this.guest.uid())), uid: this.toFind() };
  });
  /** Where they sit. */
  protected readonly table = loading(
    (uid) => this.live.at<string>('tableAssign', uid, 'tableName'),
    computed(() => (this.isChina ? undefined : this.toFind() || undefined)),
  ).value;
  /**
   * Made from the guest's own uid, not the friend's. `from` turns the result of qrPicture into an
   * observable, as the friendship's loader returns one too.
   */
  protected readonly code = loading((uid) => from(qrPicture(uid)), this.guest.uid).value;

  constructor() {
    // An ion-icon that is given just a name finds its drawing among the registered ones.
    addIcons({ locate, send });
  }

  /**
   * `instant` translates at the moment of the call, so the message is in the language in use then;
   * without a translation it would be the key itself.
   */
  protected readonly toChat = oneAtATime(async () => {
    const text: string = this.translate.instant('friendship-list-details.Hi let redeem the gift together');
    await this.chats.open(this.toFind(), { text });
  });
}
