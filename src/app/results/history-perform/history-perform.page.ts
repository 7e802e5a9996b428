/*
 * Shows the result of one song, addressed by key, uid and type, and offers what follows from it: a
 * chat, a profile, the share sheet and the recording. The address inputs feed a single load
 * through Results, and the singers, the money and the recording are derived from its value. The
 * settings of the guest's country decide whether points are also shown as money. While nothing is
 * loaded the derived values cope with undefined, and sharing does nothing.
 */
import { DecimalPipe } from '@angular/common';
import { Component, computed, inject, input, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { chatbubble, musicalNotes, shareSocial } from 'ionicons/icons';
import { Edition } from '../../core/edition';
import { noneIfRefused } from '../../core/http/backend';
import { loading } from '../../core/http/loading';
import { isOn } from '../../core/is-on';
import { Places } from '../../core/navigation/places';
import { ResultPages } from '../../core/navigation/result-pages';
import { oneAtATime } from '../../core/one-at-a-time';
import { Sheets, injectClose } from '../../core/overlays/sheets';
import { inLanguage } from '../../core/texts/by-language';
import { DayPipe } from '../../core/texts/day';
import { Languages } from '../../core/texts/languages';
import { Guest } from '../../core/user/guest';
import { ChestChat } from '../../shared/chat/chest-chat';
import { Close } from '../../ui/close';
import { Gem } from '../../ui/gem';
import { PageHeader } from '../../ui/page-header';
import { Picture } from '../../ui/picture';
import { Placeholder } from '../../ui/placeholder';
import { Point } from '../../ui/point';
import { RankedRow } from '../../ui/ranked-row';
import { RecordingPlayer } from '../recording-player';
import { ResultSinger } from './result';
import { Results } from './results';

/** What a song has earned, who has supported it, and its recording for whoever has sung it. */
@Component({
  selector: 'app-history-perform',
  imports: [
    Close,
    DayPipe,
    DecimalPipe,
    Gem,
    IonContent,
    IonIcon,
    PageHeader,
    Picture,
    Placeholder,
    Point,
    RankedRow,
    RecordingPlayer,
    TranslatePipe,
  ],
  templateUrl: './history-perform.page.html',
  styleUrl: './history-perform.page.css',
  providers: [Sheets],
})
export class HistoryPerformPage {
  private readonly chats = inject(ChestChat);
  private readonly edition = inject(Edition);
  private readonly guest = inject(Guest);
  private readonly languages = inject(Languages);
  private readonly pages = inject(ResultPages);
  private readonly places = inject(Places);
  private readonly results = inject(Results);
  /**
   * Comes from this component's own providers, so it is a separate instance from the one that
   * other pages inject.
   */
  private readonly sheets = inject(Sheets);

  readonly key = input<string>();
  readonly uid = input<string>();
  /**
   * May be left out, as the list of tonight's songs does. Outside China resultOf then lists no
   * singers, though it still names the first one for the share card.
   */
  readonly type = input<string>();

  protected readonly isChina = this.edition.is('china');
  protected readonly scrolled = signal(0);
  /** Other pages wait until this one is closed. */
  protected readonly hasMore = computed(() => this.pages.waiting() > 0);
  /** The page below may be the card of another song: the address says which one this is. */
  protected readonly loaded = loading(
    (address) => this.results.load(address).pipe(noneIfRefused()),
    computed(() => ({ key: this.key(), uid: this.uid(), type: this.type() })),
  );
  /**
   * Undefined until a result is there, hence the optional access in what is derived from it.
   */
  protected readonly result = this.loaded.value;

  /**
   * True for exactly one singer. A group has an empty list of singers, so it does not count as
   * alone, and neither does a result that is still loading.
   */
  protected readonly isAlone = computed(() => this.result()?.singers.length === 1);
  /** What the points are worth, where singers are paid and shown it. */
  protected readonly money = computed(() => {
    const { sing_2_earn, sing_2_earn_marks, sing_2_earn_rate: rate, displayCurrency } = this.guest.country();
    // In the China edition one switch decides. Elsewhere it is another switch, and a song with
    // exactly one singer shows no money even when that switch is on.
    const isShown = this.isChina ? isOn(sing_2_earn) : !this.isAlone() && isOn(sing_2_earn_marks);
    const points = this.result()?.points ?? 0;
    // The rate is the number of points to one unit of currency: 500 points at a rate of 100 make
    // 5. A missing or zero rate gives no money at all, which also keeps the division from running
    // into zero.
    return isShown && rate ? { currency: displayCurrency, sum: points / rate } : undefined;
  });
  /**
   * The recording carries the uid of the entry's first singer, so only that guest gets the player;
   * the second singer of a duet does not. Results of the China edition carry no recording.
   */
  protected readonly recording = computed(() => {
    const recording = this.result()?.recording;
    return recording && recording.uid === this.guest.uid() ? recording : undefined;
  });

  protected readonly back = injectClose(this.edition.tab('profile'));
  protected readonly chatDetail = oneAtATime(async (uid: string) => {
    await this.chats.open(uid);
  });

  constructor() {
    // Registers the drawings, so that ion-icon finds them by name when the template is rendered.
    addIcons({ chatbubble, musicalNotes, shareSocial });
  }

  /**
   * A title can be plain text or a set of texts by language, or be absent; inLanguage is handed
   * whichever it is.
   */
  protected titleOf({ title }: ResultSinger): string {
    return inLanguage(title, this.languages.current());
  }

  protected userProfile(uid: string): void {
    void this.places.open('chat-profile', { uid });
  }

  protected share(): void {
    const result = this.result();
    if (!result) return;
    // Takes the first singer from its own field and not from the list, because the list is empty
    // for a group while the card still needs a name.
    const { name = '', picture } = result.first ?? {};
    // Name and picture are set after the spread, as the result has neither at its top level and
    // the sheet expects them there.
    void this.sheets.open(() => import('./share-sheet').then((m) => m.ShareSheet), {
      result: { ...result, name, picture },
    });
  }
}
