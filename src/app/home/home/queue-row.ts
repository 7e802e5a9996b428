/*
 * Draws one place of the queue from two required inputs, the row and the terms that hold for this
 * guest. What it shows is computed from them, so nothing has to be kept in step by hand. Actions
 * go the other way: take() and start() pass the entry and SlotActions to an invitation or an
 * offer. Whether the options are open is up to the parent, since open comes in and toggled only
 * reports.
 */
import { Component, computed, inject, input, output } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { checkmarkCircle, chevronForward, close, ellipsisHorizontal } from 'ionicons/icons';
import { Picture } from '../../ui/picture';
import { EmblemIcon } from './emblem-icon';
import { emblemOf } from './emblems';
import { QueueRow } from './home-queue';
import { SlotActions } from './slot-actions/slot-actions';
import { Offer, Terms, hasOptions, invitations, offers } from './slot-offers';
import { SongWords } from './song-words';
import { StageDoors } from './stage-doors';

/** What tells a booking from an ordinary one; the first that fits wins. */
const marks: { mark: string; label: string; fits(row: QueueRow): boolean }[] = [
  { mark: 'gift', label: 'home2.G Slot', fits: ({ entry }) => entry.giftSlot },
  { mark: 'repeated', label: 'home2.Again', fits: ({ repeated }) => repeated },
  { mark: 'challenge', label: 'home2.Challenge', fits: ({ entry }) => entry.challenge },
  { mark: 'express', label: 'home2.Express', fits: ({ entry }) => entry.express },
  { mark: 'party', label: 'home2.Party Mode', fits: ({ entry }) => entry.type === 'djsong' },
  { mark: 'duet', label: 'home2.Duet', fits: ({ entry }) => entry.card === 'duet' },
];

/** One place of the queue, drawn as what it is. */
@Component({
  selector: 'app-queue-row',
  imports: [IonIcon, TranslatePipe, EmblemIcon, Picture],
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

  readonly row = input.required<QueueRow>();
  readonly terms = input.required<Terms>();
  readonly open = input(false);
  readonly toggled = output();

  protected readonly entry = computed(() => this.row().entry);
  /**
   * Only places with singers get a mark. As the list is searched in order, a repeated gift slot is
   * marked gift, while a repeated express booking is marked repeated. The name also becomes a
   * class of the host.
   */
  protected readonly mark = computed(() =>
    this.entry().look === 'singers' ? marks.find(({ fits }) => fits(this.row())) : undefined,
  );
  /**
   * Without the check for an empty uid, a performer without one would equal a guest without one,
   * and the row would count as the guest's own.
   */
  protected readonly own = computed(() =>
    this.entry().performers.some(({ uid }) => !!uid && uid === this.terms().uid),
  );
  protected readonly names = computed(() =>
    this.entry()
      .performers.map(({ name }) => name)
      .join(' × '),
  );
  protected readonly emblem = computed(() => emblemOf(this.entry()));
  protected readonly hasOptions = computed(() => hasOptions(this.entry(), this.terms()));
  protected readonly offers = computed(() => offers.filter(({ fits }) => fits(this.row(), this.terms())));

  constructor() {
    addIcons({ checkmarkCircle, chevronForward, close, ellipsisHorizontal });
  }

  protected take(): void {
    // This is the field of the entry, not the input of the same name. It picks the invitation, and
    // an entry without it does nothing.
    const { open } = this.entry();
    if (open) void invitations[open](this.actions, this.entry());
  }

  protected start(offer: Offer): void {
    void offer.start(this.actions, this.entry());
  }
}
