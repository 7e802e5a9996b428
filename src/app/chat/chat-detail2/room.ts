/*
 * Holds a private conversation together: it provides the Conversation for the edition along with
 * its helpers, and the composer and the messages inside share these instances. Inputs prepare the
 * room with text to write, an invitation or a gift. Two effects carry this out once and then end,
 * while a third enters the room whenever it comes to the front. Leaving takes a different path in
 * each edition.
 */
import { Component, effect, inject, input, untracked, viewChild } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { NavController } from '@ionic/angular/nav-controller';
import { TranslatePipe, translate } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { settingsOutline } from 'ionicons/icons';
import { Edition, byEdition } from '../../core/edition';
import { isOn } from '../../core/is-on';
import { goBack } from '../../core/navigation/go-back';
import { Places } from '../../core/navigation/places';
import { Sheets } from '../../core/overlays/sheets';
import { MessageList } from '../../shared/chat/message-list';
import { MessageRow } from '../../shared/chat/message-row';
import { P2pGiving } from '../../shared/gifts/p2p/p2p-giving';
import { PageHeader } from '../../ui/page-header';
import { Picture } from '../../ui/picture';
import { Appointments } from '../../shared/coaches/appointments';
import { ChinaConversation } from './china-conversation';
import { CoachCard } from './coach-card';
import { Coaching } from './coaching';
import { Conversation } from './conversation';
import { FriendshipChests } from './friendship-chests';
import { InternationalConversation } from './international-conversation';
import { NaviService } from './navi.service';
import { PartnerCard } from './partner-card';
import { RoomComposer } from './room-composer';
import { RoomMessage } from './room-message';
import { Starters } from './starters';

/** One conversation: what was said, and where the guest answers. */
@Component({
  selector: 'app-room',
  imports: [
    CoachCard,
    IonIcon,
    MessageList,
    MessageRow,
    PageHeader,
    PartnerCard,
    Picture,
    RoomComposer,
    RoomMessage,
    TranslatePipe,
  ],
  providers: [
    Appointments,
    Coaching,
    FriendshipChests,
    P2pGiving,
    Sheets,
    Starters,
    byEdition(Conversation, { international: InternationalConversation, china: ChinaConversation }),
  ],
  templateUrl: './room.html',
  styleUrl: './room.css',
})
export class Room {
  protected readonly conversation = inject(Conversation);
  private readonly edition = inject(Edition);
  private readonly nav = inject(NavController);
  private readonly navi = inject(NaviService);
  private readonly places = inject(Places);
  private readonly starters = inject(Starters);

  /** What is to be written; it stands ready in the composer. */
  readonly text = input<string>();
  readonly action = input<string>();
  /** "true" opens the gifts at once. */
  readonly gift = input<string>();
  /** No other page lies over it. */
  readonly isShown = input(false);

  protected readonly isChina = this.edition.is('china');
  /**
   * Left undefined in China, so each use of it has to allow for that.
   */
  private readonly coaching = this.isChina ? undefined : inject(Coaching);
  private readonly composer = viewChild(RoomComposer);
  private readonly country = this.edition.store.countrySettings.signal;
  private readonly greeting = translate('angel.Hi! I wanna invite you as my coach');

  constructor() {
    addIcons({ settingsOutline });
    // The greeting's words may still be on their way. Whoever has begun to write by then needs them no more.
    const offering = effect(() => {
      const offered = this.action() === 'invitation' ? String(this.greeting()) : this.text();
      // Words already in the field win over the offered ones.
      const text = this.conversation.text() || offered;
      if (!text) return;
      // Ends the effect before it writes. It reads conversation.text(), so otherwise the field
      // would be filled with the offered words again as soon as the guest had sent them and it was
      // empty.
      offering.destroy();
      this.conversation.text.set(text);
    });
    const opening = effect(() => {
      const composer = this.composer();
      const partner = this.conversation.partner();
      // Composer and partner turn up in either order; the effect runs again for each until both
      // are there, as give() would do nothing without a partner.
      if (!composer || !partner) return;
      opening.destroy();
      // give() reads signals of the conversation before it first waits. Untracked, they do not
      // become dependencies of this effect.
      if (this.gift() === 'true') untracked(() => void composer.give());
    });
    effect(() => {
      // Runs on each change of isShown to true, so coming back from a page on top enters again.
      // Untracked for the same reason: signals read while entering must not cause another entry.
      if (this.isShown()) untracked(() => this.enter());
    });
  }

  /** Only the international edition can be without. */
  protected showsComposer(): boolean {
    // A country without a showChat setting counts as 1.
    return this.isChina || isOn(this.country().showChat ?? 1);
  }

  protected visitPartner(): void {
    void this.places.open('chat-profile', { uid: this.conversation.partner()?.uid });
  }

  protected back(): Promise<void> {
    if (this.isChina) {
      this.edition.store.updateEvent('UpdateHome');
      return goBack(this.nav, 'china-tabs/china-chat');
    }
    // A guest who came from a 'login-landing' address gets 'landing' as the place to return to. If
    // no previous address is known, the optional call gives undefined and 'tabs/home' is used.
    const cameIn = this.navi.getPreviousUrl()?.includes('login-landing');
    return goBack(this.nav, cameIn ? 'landing' : 'tabs/home');
  }

  /** For the first time, or again. */
  private enter(): void {
    this.conversation.enter();
    this.coaching?.enter();
    void this.starters.enter();
  }
}
