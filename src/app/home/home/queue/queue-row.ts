/*
 * Works out from a row and the guest's terms what one place of the queue shows: its mark, names,
 * price, receiver, emblem and offers. These are computed signals, so they stay as they are while
 * the same row and terms come in; HomeQueue.rows hands out the same object for an unchanged row
 * for this reason. take() answers for an open place and start() for a chosen offer, and both end
 * in SlotActions, whose isBusy sets aria-busy on the host. The parent holds the open state and
 * hears of taps through toggled.
 */
import { Component, computed, inject, input, output } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { chevronForward, chevronUp, ellipsisHorizontal } from 'ionicons/icons';
import { slotKinds } from '../../../shared/outlet/slot-kinds';
import { Performer } from '../../../shared/outlet/stage-entry';
import { Gems } from '../../../shared/payments/gems';
import { Standing } from '../../../shared/people/standing';
import { SongPrices } from '../../../shared/songs/song-prices';
import { Emblem } from '../../../ui/emblems';
import { NameLine } from '../../../ui/name-line';
import { Picture } from '../../../ui/picture';
import { EmblemIcon } from '../../../shared/outlet/emblem-icon';
import { emblemOf } from '../../../shared/outlet/emblems';
import { QueueRow } from './home-queue';
import { SlotActions } from '../slot-actions/slot-actions';
import { Offer, QueueTerms, hasOptions, offers } from './slot-offers';
import { SongWords } from '../../../shared/outlet/song-words';
import { StageDoors } from '../stage/stage-doors';

/** One place of the queue, drawn as what it is. */
@Component({
  selector: 'app-queue-row',
  imports: [IonIcon, TranslatePipe, EmblemIcon, Gems, NameLine, Picture],
  templateUrl: './queue-row.html',
  styleUrl: './queue-row.css',
  host: {
    '[class]': 'mark()?.name',
    '[class.own]': 'own()',
    '[attr.aria-busy]': 'actions.isBusy(entry()) || null',
  },
})
export class QueueRowCard {
  protected readonly actions = inject(SlotActions);
  protected readonly doors = inject(StageDoors);
  protected readonly words = inject(SongWords);
  private readonly prices = inject(SongPrices);
  private readonly standing = inject(Standing);

  readonly row = input.required<QueueRow>();
  readonly terms = input.required<QueueTerms>();
  readonly open = input(false);
  readonly toggled = output();

  protected readonly entry = computed(() => this.row().entry);
  /** What tells a booking from an ordinary one. */
  protected readonly mark = computed(() => {
    const { look, kind } = this.entry();
    // An open place, or a booking without a kind, has nothing to tell apart.
    if (look !== 'singers' || !kind) return undefined;
    // A repeat outranks every kind but gift: a repeated express booking reads Again, while a
    // repeated gift slot goes on to the label of its kind.
    if (this.row().repeated && kind !== 'gift') return { name: 'repeated', label: 'home2.Again' };
    const label = slotKinds[kind].mark;
    return label ? { name: kind, label } : undefined;
  });
  /**
   * Any performer counts here, so a duet is also the second singer's own row, whereas isOwn, which
   * decides about the options, looks at the first performer alone. An empty uid matches nobody.
   */
  protected readonly own = computed(() =>
    this.entry().performers.some(({ uid }) => !!uid && uid === this.terms().uid),
  );
  protected readonly names = computed(() =>
    this.entry()
      .performers.map(({ name }) => name)
      .join(' × '),
  );
  /** What an open place costs this guest. */
  protected readonly price = computed(() => this.prices.of(this.entry().kind)?.lower);
  /** Who has been offered this song's place. */
  protected readonly receiver = computed(() =>
    this.entry().transfer ? this.terms().offered.get(this.entry().key) : undefined,
  );
  protected readonly emblem = computed(() => emblemOf(this.entry().kind));
  protected readonly hasOptions = computed(() => hasOptions(this.entry(), this.terms()));
  /**
   * The whole row is passed, not just the entry, because moving to the front depends on row.first.
   */
  protected readonly offers = computed(() => offers.filter(({ fits }) => fits(this.row(), this.terms())));

  constructor() {
    addIcons({ chevronForward, chevronUp, ellipsisHorizontal });
  }

  protected emblemsOf({ titles, badges }: Performer): Emblem[] {
    // A repeated booking loses the titles and keeps the badges: a singer with two titles and one
    // badge wears three emblems, or only the badge on a repeated row.
    const worn = this.row().repeated ? [] : titles.map((picture) => ({ picture }));
    return [...worn, ...badges.map((badge) => this.standing.numbered(badge))];
  }

  protected take(): void {
    const { kind } = this.entry();
    // The offered gift slot is a shared placeholder and no booking of its own, so no entry is
    // passed. The other kinds need the entry to tell which place is taken.
    if (kind === 'gift') void this.actions.useGiftSlot();
    else if (kind) void this.actions.specialSlot(this.entry(), kind);
  }

  protected start(offer: Offer): void {
    // Nothing here waits for the result; while the action is busy, the host's aria-busy tells so.
    void offer.start(this.actions, this.entry());
  }
}
