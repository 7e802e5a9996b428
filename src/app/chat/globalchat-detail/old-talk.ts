/*
 * Prepares one message of the older chat for its template. Header, place, date, text and party are
 * computed from the `message` input, some of them together with the language or the list of
 * outlets, so they follow when one of these changes. Two actions lead away from it: `visit` opens
 * the sender's profile, and `report` hands the message to `Reports`.
 */
import { Component, computed, inject, input } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { ellipsisVertical, location } from 'ionicons/icons';
import { Edition } from '../../core/edition';
import { Places } from '../../core/navigation/places';
import { oneAtATime } from '../../core/one-at-a-time';
import { sameId } from '../../core/session/session-store';
import { inLanguage } from '../../core/texts/by-language';
import { Languages } from '../../core/texts/languages';
import { Guest } from '../../core/user/guest';
import { Bubble } from '../../shared/chat/bubble';
import { PartyCard } from '../../shared/chat/party-card';
import { dateLabel } from '../../shared/chat/date-label';
import { Picture } from '../../ui/picture';
import { OldMessage } from './old-line';
import { Reports } from './reports';

/** One message of the older chat: a text, a notice of the house, or a party that anybody may join. */
@Component({
  selector: 'app-old-talk',
  imports: [Bubble, IonIcon, PartyCard, Picture, TranslatePipe],
  templateUrl: './old-talk.html',
  styleUrls: ['../../shared/chat/talk.css', './old-talk.css'],
  host: { '[class.own]': 'isOwn()' },
})
export class OldTalk {
  private readonly guest = inject(Guest);
  private readonly languages = inject(Languages);
  private readonly places = inject(Places);
  private readonly reports = inject(Reports);

  readonly message = input.required<OldMessage>();
  readonly colour = input('');

  /**
   * Also sets the class `own` on the host element.
   */
  protected readonly isOwn = computed(() => sameId(this.message().sendby, this.guest.uid()));
  protected readonly header = computed(() => inLanguage(this.message().header, this.languages.current()));
  /**
   * Taken as a signal, so that a place shown by its raw value gets its name once the outlets are
   * loaded.
   */
  private readonly outlets = inject(Edition).store.franchisesInfo.signal;
  /** The outlet, for what is said at one, and the country. */
  protected readonly where = computed(() => {
    const { location, country } = this.message();
    // `location` may hold the id or the key of an outlet. Without a match it is kept as it came,
    // which is how 'global' gets through to the last line.
    const outlet = this.outlets().find(({ id, key }) => [id, key].includes(location))?.name ?? location;
    // Raises the first letter only: 'hong kong' becomes 'Hong kong'.
    const land = country.replace(/^./, (letter) => letter.toUpperCase());
    // An outlet named Central with the country 'malaysia' gives 'Central, Malaysia'. For 'global'
    // the first part is empty and filtered out, which leaves 'Malaysia' without a stray comma.
    return [outlet === 'global' ? '' : outlet, land].filter(Boolean).join(', ');
  });
  protected readonly date = computed(() => dateLabel(this.message().date, 'older', this.languages.current()));
  /** Of other kinds, such as stickers, only the frame is shown. */
  protected readonly text = computed(() => (this.message().type === 'text' ? this.message().msg : ''));
  /**
   * Takes the first entry of `testing` and ignores further ones; undefined when the list is
   * missing or empty.
   */
  protected readonly party = computed(() => this.message().testing?.[0]);
  /**
   * The message is read when the report is made. A required input has no value yet while the
   * fields are being set up, and reading it then would throw.
   */
  protected readonly report = oneAtATime(() => this.reports.report(this.message()));

  constructor() {
    addIcons({ ellipsisVertical, location });
  }

  protected visit(): void {
    void this.places.open('chat-profile', { uid: this.message().sendby });
  }
}
