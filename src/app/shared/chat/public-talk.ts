/*
 * Shows one entry of a public conversation, with the sender's titles and outlet worked out for the
 * template. All values are computed from the `entry` input, so they follow when the timeline
 * replaces an entry, for instance when a message on its way becomes sent. The one action opens the
 * sender's profile.
 */
import { Component, computed, inject, input } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { checkmarkCircle } from 'ionicons/icons';
import { Edition } from '../../core/edition';
import { isOn } from '../../core/is-on';
import { Places } from '../../core/navigation/places';
import { sameId } from '../../core/session/session-store';
import { inLanguage } from '../../core/texts/by-language';
import { Languages } from '../../core/texts/languages';
import { Guest } from '../../core/user/guest';
import { Picture } from '../../ui/picture';
import { Bubble } from './bubble';
import { PartyCard } from './party-card';
import { PublicMessage } from './public-message';
import { SenderColours } from './sender-colours';
import { Entry } from './timeline';

/** What somebody says in public, or the news that a guest of a high level has arrived. */
@Component({
  selector: 'app-public-talk',
  imports: [Bubble, IonIcon, PartyCard, Picture, TranslatePipe],
  templateUrl: './public-talk.html',
  styleUrls: ['./talk.css', './public-talk.css'],
  host: { '[class.own]': 'isOwn()' },
})
export class PublicTalk {
  private readonly guest = inject(Guest);
  private readonly languages = inject(Languages);
  private readonly outlets = inject(Edition).store.franchisesInfo.signal;
  private readonly places = inject(Places);

  readonly entry = input.required<Entry<PublicMessage>>();
  readonly colours = input.required<SenderColours>();

  protected readonly isOn = isOn;
  protected readonly message = computed(() => this.entry().message);
  /**
   * Also sets the host's `own` class. It compares senders, so the guest's messages from an earlier
   * visit count too, unlike `isOwn` of the entry.
   */
  protected readonly isOwn = computed(() => sameId(this.message().sendby, this.guest.uid()));
  protected readonly title = computed(() => {
    const { titleobj, badge } = this.message();
    // `titleobj` wins where both are there.
    return inLanguage(titleobj ?? badge, this.languages.current());
  });
  /**
   * An empty or missing `titlearray` falls back to the single title, and an empty title leaves an
   * empty list.
   */
  protected readonly titles = computed(() => {
    const { titlearray } = this.message();
    return titlearray?.length ? titlearray : [this.title()].filter(Boolean);
  });
  /**
   * The location may hold an outlet's id or its key. Where no outlet matches, the name is
   * undefined.
   */
  protected readonly outlet = computed(
    () => this.outlets().find(({ id, key }) => [id, key].includes(this.message().location))?.name,
  );

  constructor() {
    addIcons({ checkmarkCircle });
  }

  protected visit(): void {
    void this.places.open('chat-profile', { uid: this.message().sendby });
  }
}
