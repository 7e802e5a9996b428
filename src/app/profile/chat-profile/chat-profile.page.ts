/*
 * Shows another person's profile and starts what the guest can do there: follow, chat, invite to a
 * guild, give, report, block, or open a song. The profile itself comes from a service chosen by
 * edition, which finds the uid through ProfileAddress, an alias for this page. The computed values
 * decide which actions and sections are on offer, by edition, country and the state of the
 * profile. The actions share someone(), which joins the uid of the address with the loaded name
 * and picture.
 */
import { Component, computed, forwardRef, inject, input, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { chatbubbleEllipses, gift, people, personOutline } from 'ionicons/icons';
import { supportUid } from '../../../environments/environment';
import { Edition, byEdition } from '../../core/edition';
import { Backend } from '../../core/http/backend';
import { isOn } from '../../core/is-on';
import { Places } from '../../core/navigation/places';
import { injectOnceHere } from '../../core/navigation/still-here';
import { oneAtATime } from '../../core/one-at-a-time';
import { Dialogs } from '../../core/overlays/dialogs';
import { Sheets } from '../../core/overlays/sheets';
import { Visit } from '../../core/session/visit';
import { Guest } from '../../core/user/guest';
import { ChestChat } from '../../shared/chat/chest-chat';
import { P2pGiving } from '../../shared/gifts/p2p/p2p-giving';
import { Blocks } from '../../shared/people/blocks';
import { SongCard } from '../../shared/songs/song-cards';
import { PageHeader } from '../../ui/page-header';
import { PageMenu } from '../../ui/page-menu';
import { Placeholder } from '../../ui/placeholder';
import { PersonHead } from '../person/person-head';
import { PersonLists } from '../person/person-lists';
import { ChinaOthers } from './china-others';
import { InternationalOthers } from './international-others';
import { OthersProfile, ProfileAddress } from './others-profile';

/** Somebody else's profile, and what the guest can do about them. */
@Component({
  selector: 'app-chat-profile',
  imports: [
    IonContent,
    IonFooter,
    IonIcon,
    PageHeader,
    PageMenu,
    PersonHead,
    PersonLists,
    Placeholder,
    TranslatePipe,
  ],
  providers: [
    P2pGiving,
    Sheets,
    { provide: ProfileAddress, useExisting: forwardRef(() => ChatProfilePage) },
    byEdition(OthersProfile, { international: InternationalOthers, china: ChinaOthers }),
  ],
  templateUrl: './chat-profile.page.html',
  styleUrl: './chat-profile.page.css',
})
export class ChatProfilePage implements ProfileAddress {
  private readonly backend = inject(Backend);
  private readonly blocks = inject(Blocks);
  private readonly chats = inject(ChestChat);
  private readonly dialogs = inject(Dialogs);
  private readonly edition = inject(Edition);
  private readonly guest = inject(Guest);
  private readonly marks = this.edition.store.showMarks.signal;
  private readonly giving = inject(P2pGiving);
  private readonly onceHere = injectOnceHere();
  protected readonly places = inject(Places);
  protected readonly profile = inject(OthersProfile);

  /**
   * May be undefined, in which case canMeet is false. It is public because the page stands in for
   * ProfileAddress.
   */
  readonly uid = input<string>();

  protected readonly isChina = this.edition.is('china');
  protected readonly showsBadges = computed(() => isOn(this.guest.country().showBadge));
  /**
   * China shows the marks regardless of the store; elsewhere selfMarks has to be set.
   */
  protected readonly showsMarks = computed(() => this.isChina || !!this.marks().selfMarks);
  /** Nobody writes to themselves, and the house has a page of its own for those who need it. */
  protected readonly canMeet = computed(
    () =>
      !!this.uid() &&
      this.uid() !== this.guest.uid() &&
      !this.profile.isGone() &&
      this.profile.head.state() === 'there' &&
      (this.isChina || this.uid() !== supportUid),
  );
  /**
   * The country's switch counts only outside China; there it has no effect.
   */
  protected readonly canGive = computed(() => !this.isChina && isOn(this.guest.country().showP2PGift));

  protected readonly scrolled = signal(0);
  protected readonly following = signal(false);

  constructor() {
    addIcons({ chatbubbleEllipses, gift, people, personOutline });
    // Runs once for each page created, not for each change of uid.
    inject(Visit).begin();
  }

  protected readonly toggleFollow = oneAtATime(async () => {
    this.following.set(true);
    // The service gets the person from here and awaits its own request, so following stays true
    // until that has finished.
    await this.profile.toggleFollow(this.someone());
    this.following.set(false);
  });

  protected readonly chatDetail = oneAtATime(async () => {
    await this.chats.open(this.someone().uid);
  });

  protected readonly guildInvite = oneAtATime(async () => {
    // The uid is that of the person shown, the guild that of the guest.
    const about = { userid: this.uid(), guildid: this.guest.user().guildid };
    const { is } = await this.backend.send('/user/guildInviteMember', about);
    if (is === 'accepted') this.dialogs.done('chat-profile.Your guild has invited them');
    else this.dialogs.toast({ message: 'swal.Something Went Wrong' });
  });

  protected give(): void {
    void this.giving.open(this.someone());
  }

  protected toReport(): void {
    void this.places.open('chatreport', { uid: this.uid() });
  }

  protected async blockUser(): Promise<void> {
    const { uid: blockuid, name = '', picture = '' } = this.someone();
    // Goes back only if the block went through. Since the guest may have left the page during the
    // wait, the step back runs through onceHere, lest it leave some other page.
    if (await this.blocks.block({ blockuid, name, picture })) this.onceHere(() => this.places.back());
  }

  protected toRemove(): void {
    void this.profile.remove();
  }

  /**
   * On the page of '9', a card whose singer is '4' opens the performance under '9' in China and
   * under '4' elsewhere. Without a uid nothing opens.
   */
  protected checkHis({ key, type, singer }: SongCard): void {
    const uid = this.isChina ? this.uid() : singer;
    if (uid) void this.places.open('history-perform', { key, uid, type });
  }

  /**
   * The uid comes from the address and not from the record, so it is right even before the profile
   * has loaded; name and picture may still be undefined then.
   */
  private someone() {
    const { name, picture } = this.profile.person();
    return { uid: this.uid() ?? '', name, picture };
  }
}
