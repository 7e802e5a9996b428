import { Component, computed, inject, input, output } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { checkmarkCircle, chevronForward, close, ellipsisHorizontal } from 'ionicons/icons';
import { OpenSlot } from '../../../shared/outlet/stage-entry';
import { Gems } from '../../../shared/payments/gems';
import { SongPrices } from '../../../shared/songs/song-prices';
import { Picture } from '../../../ui/picture';
import { EmblemIcon } from '../emblem-icon';
import { emblemOf } from '../emblems';
import { QueueRow } from './home-queue';
import { SlotActions } from '../slot-actions/slot-actions';
import { Offer, Terms, hasOptions, invitations, offers } from './slot-offers';
import { SongWords } from '../../../shared/outlet/song-words';
import { StageDoors } from '../stage/stage-doors';

/** What tells a booking from an ordinary one; the first that fits wins. */
const marks: { mark: string; label: string; fits(row: QueueRow): boolean }[] = [
  { mark: 'gift', label: 'home2.G Slot', fits: ({ entry }) => entry.giftSlot },
  { mark: 'repeated', label: 'home2.Again', fits: ({ repeated }) => repeated },
  { mark: 'challenge', label: 'home2.Challenge', fits: ({ entry }) => entry.challenge },
  { mark: 'express', label: 'home2.Express', fits: ({ entry }) => entry.express },
  { mark: 'party', label: 'home2.Party Mode', fits: ({ entry }) => entry.type === 'djsong' },
  { mark: 'duet', label: 'home2.Duet', fits: ({ entry }) => entry.card === 'duet' },
];

/** How an open place is booked, internationally and in China. Party songs have their prices in the list of songs. */
const bookings: Partial<Record<OpenSlot, [international: string, china: string]>> = {
  express: ['vip', 'express_pass'],
  challenge: ['challenge', 'challenge'],
  gift: ['sing', 'gslot'],
};

/** One place of the queue, drawn as what it is. */
@Component({
  selector: 'app-queue-row',
  imports: [IonIcon, TranslatePipe, EmblemIcon, Gems, Picture],
  templateUrl: './queue-row.html',
  styleUrl: './queue-row.css',
  host: {
    '[class]': 'mark()?.mark',
    '[class.own]': 'own()',
    '[attr.aria-busy]': 'actions.isBusy(entry()) || null',
  },
})
export class QueueRowCard {
  protected readonly actions = inject(SlotActions);
  protected readonly doors = inject(StageDoors);
  protected readonly words = inject(SongWords);
  private readonly prices = inject(SongPrices);

  readonly row = input.required<QueueRow>();
  readonly terms = input.required<Terms>();
  readonly open = input(false);
  readonly toggled = output();

  protected readonly entry = computed(() => this.row().entry);
  protected readonly mark = computed(() =>
    this.entry().look === 'singers' ? marks.find(({ fits }) => fits(this.row())) : undefined,
  );
  protected readonly own = computed(() =>
    this.entry().performers.some(({ uid }) => !!uid && uid === this.terms().uid),
  );
  protected readonly names = computed(() =>
    this.entry()
      .performers.map(({ name }) => name)
      .join(' × '),
  );
  /** What an open place costs this guest. */
  protected readonly price = computed(() => {
    const { open } = this.entry();
    const types = open && bookings[open];
    const type = types?.[this.terms().international ? 0 : 1];
    return type && this.prices.of(type, open === 'gift')?.lower;
  });
  /** Who has been offered this song's place. */
  protected readonly receiver = computed(() =>
    this.entry().transfer ? this.terms().offered.get(this.entry().key) : undefined,
  );
  protected readonly emblem = computed(() => emblemOf(this.entry()));
  protected readonly hasOptions = computed(() => hasOptions(this.entry(), this.terms()));
  protected readonly offers = computed(() => offers.filter(({ fits }) => fits(this.row(), this.terms())));

  constructor() {
    addIcons({ checkmarkCircle, chevronForward, close, ellipsisHorizontal });
  }

  protected take(): void {
    const { open } = this.entry();
    if (open) void invitations[open](this.actions, this.entry());
  }

  protected start(offer: Offer): void {
    void offer.start(this.actions, this.entry());
  }
}
