/*
 * Shows a public chat, whose `place` says which one: the country, and in China also the kind of
 * chat and the guild. The same `place` goes into the history, the live line and each message sent,
 * so the three stay together. The guest's own messages enter `timeline` when they are sent, so the
 * live line must tell its own echoes from the words of others. Listening and loading start in
 * `ngOnInit`, once the inputs are known.
 */
import { Component, DestroyRef, OnInit, computed, inject, input, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { IonIcon } from '@ionic/angular/ion-icon';
import { NavController } from '@ionic/angular/nav-controller';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { earth, ellipsisVertical } from 'ionicons/icons';
import { Edition } from '../../core/edition';
import { goBack } from '../../core/navigation/go-back';
import { Places } from '../../core/navigation/places';
import { sameId } from '../../core/session/session-store';
import { Here } from '../../core/session/here';
import { Guest } from '../../core/user/guest';
import { Composer } from '../../shared/chat/composer';
import { MessageList } from '../../shared/chat/message-list';
import { MessageRow } from '../../shared/chat/message-row';
import { PublicLine, publicLine } from '../../shared/chat/public-line';
import { PublicMessage, PublicPlace } from '../../shared/chat/public-message';
import { PublicTalk } from '../../shared/chat/public-talk';
import { SenderColours } from '../../shared/chat/sender-colours';
import { Timeline } from '../../shared/chat/timeline';
import { PageHeader } from '../../ui/page-header';
import { Picture } from '../../ui/picture';
import { NewsNotices } from '../news-notices';

/** The chat of a whole country, and in China that of a guild. */
@Component({
  selector: 'app-globalchat-detail2',
  imports: [Composer, IonIcon, MessageList, MessageRow, PageHeader, Picture, PublicTalk, TranslatePipe],
  providers: [publicLine],
  templateUrl: './globalchat-detail2.page.html',
  styleUrl: './globalchat-detail2.page.css',
})
export class GlobalchatDetail2Page implements OnInit {
  private readonly destroyRef = inject(DestroyRef);
  private readonly edition = inject(Edition);
  private readonly guest = inject(Guest);
  private readonly here = inject(Here);
  private readonly line = inject(PublicLine);
  private readonly nav = inject(NavController);
  protected readonly notices = inject(NewsNotices);
  private readonly places = inject(Places);
  protected readonly isChina = this.edition.is('china');

  /** Of a guild's chat. China. */
  readonly type = input<string>();
  readonly guildid = input<string>();
  /**
   * Computed, because the two inputs have no value while the class is being built. In China, type
   * 'guild' and guildid '12' give `chattype: 'guild'` and `guildId: '12'` beside the country;
   * elsewhere both fields are left out, even if the address holds them.
   */
  private readonly place = computed((): PublicPlace => {
    const place = { country: this.edition.country(), location: 'global' };
    return this.isChina ? { ...place, chattype: this.type(), guildId: this.guildid() } : place;
  });
  protected readonly timeline = new Timeline<PublicMessage>({
    id: 'id',
    // Runs at each load and so reads the place as it is then.
    load: (offset, page) => this.line.page(this.place(), offset, page),
  });
  protected readonly colours = new SenderColours();
  protected readonly text = signal('');

  protected readonly guild = computed(() => this.guest.user().guilddetails);
  private readonly countries = this.edition.store.countriesInfo.signal;
  /** As the guest's outlet names its country. */
  protected readonly country = computed(() => {
    // The outlet holds the key of its country, which is looked up in the list to get the
    // `country_code`. Without an outlet or a match the result is empty text.
    const country = this.here.outlet()?.country;
    return this.countries().find(({ key }) => key === country)?.country_code ?? '';
  });

  constructor() {
    addIcons({ earth, ellipsisVertical });
  }

  /**
   * In the constructor `type` and `guildid` would still be undefined, and a guild's page would
   * listen to the wrong place. As there is no injection context here, `takeUntilDestroyed` has to
   * be given the `destroyRef`.
   */
  ngOnInit(): void {
    // An own message goes to `recognise`, which meets the one already listed; `receive` would
    // treat it as a new one and could show it twice.
    this.line
      .live(this.place())
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe((said) => {
        // The guest's own words are listed from the moment of sending.
        if (sameId(said.sendby, this.guest.uid())) this.timeline.recognise(said);
        else this.timeline.receive(said);
      });
    void this.timeline.open();
  }

  protected send(msg: string): void {
    const { uid = '', name } = this.guest.user();
    // Carries no id yet, so the echo from the live line cannot be matched by an id that the
    // guest's side gave it. The place comes last and adds country and location, and in China the
    // guild.
    const message = { sendby: uid, sender_name: name, date: Date.now(), msg, type: 'text', ...this.place() };
    // The timeline gets the message together with the way to send it, so it can list it before the
    // backend has answered.
    void this.timeline.send(message, (own) => this.line.send(own));
  }

  protected openSettings(): void {
    // Undefined outside China, where `place` has no `chattype`.
    const type = this.place().chattype;
    void this.places.open('globalchatinfo', { mute: this.notices.isMuted(), type });
  }

  protected back(): Promise<void> {
    return goBack(this.nav, this.edition.tab('chat'));
  }
}
