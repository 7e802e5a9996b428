import { Injectable, computed, inject, signal } from '@angular/core';
import { EMPTY, Observable, merge, tap } from 'rxjs';
import { Edition } from '../../core/edition';
import { Backend, Outcome, reasonOf } from '../../core/http/backend';
import { Dialogs } from '../../core/overlays/dialogs';
import { soundRecords } from '../../core/records/sound-records';
import { PaymentCard } from '../../core/records/user';
import { Here } from '../../core/session/here';
import { CardVendor, offerOf } from './methods';
import { Payer } from './payer';
import { Purchase, isChinaOrder } from './purchase';

/** A card that a vendor keeps for the next payment. */
export interface SavedCard {
  vendor: CardVendor;
  id: string;
  /** As far as it may be seen: sixteen places, most of them stars. */
  number: string;
  /** What a payment with it names. */
  token: Record<string, unknown>;
}

/** As the backends list them; each vendor has its own token. */
interface CardRecord {
  id: number | string;
  cardnum?: string;
  last_four?: string;
  [token: string]: unknown;
}

type Paths = Partial<Record<CardVendor, string>>;

const lists: Paths = { gly: '/api/getCC', kPay: '/api/getKpayCC', tapPay: '/getTappayCC' };
const chinaLists: Paths = { gly: '/user/getGlyCard', tapPay: '/user/getTayPayCard' };

/** How long the ways to pay wait for the cards that stand before them. */
const patienceMs = 1_500;

/** The cards that the guest has paid with before. One page's: it keeps what the backend knew when it came. */
@Injectable()
export class SavedCards {
  private readonly backend = inject(Backend);
  private readonly dialogs = inject(Dialogs);
  private readonly edition = inject(Edition);
  private readonly here = inject(Here);
  private readonly payer = inject(Payer);

  private readonly loaded = signal<SavedCard[]>([]);
  private readonly stored = this.edition.store.cardNumbers.signal;
  readonly all = computed(() => [...this.loaded(), ...eachOnce(this.stored()).map(fromStore)]);

  /** Whoever shows the cards may: they are here, or late. */
  readonly settled = signal(false);
  private isAsked = false;

  /** Does nothing the second time. */
  load({ caller, type }: Pick<Purchase, 'caller' | 'type'>): void {
    if (this.isAsked) return;
    this.isAsked = true;
    const lists = offerOf(this.edition.name, caller).cards.map((vendor) => this.refresh(vendor, type));
    merge(...lists).subscribe({ complete: () => this.settled.set(true) });
    setTimeout(() => this.settled.set(true), patienceMs);
  }

  private refresh(vendor: CardVendor, type: Purchase['type']): Observable<unknown> {
    const path = (isChinaOrder(this.edition, { type }) ? chinaLists : lists)[vendor];
    if (!path) return EMPTY;
    return this.backend.refresh(path).pipe(
      tap((list) => {
        const others = this.loaded().filter((card) => card.vendor !== vendor);
        const cards = soundRecords<CardRecord>(list, 'id').map((card) => fromList(vendor, card));
        this.loaded.set([...others, ...cards]);
      }),
    );
  }

  async remove(card: SavedCard, type: Purchase['type']): Promise<void> {
    const agreed = await this.dialogs.confirm({
      icon: 'warning',
      text: 'swal.Are you sure to remove this card',
      yes: 'swal.Remove',
      no: 'swal.Keep it',
      grave: true,
    });
    if (!agreed) return;
    const isChina = isChinaOrder(this.edition, { type });
    const isStored = card.vendor === 'stripe';
    const outcome = await (isStored ? this.removeStored(card, isChina) : this.removeListed(card, isChina));
    if (outcome.is === 'accepted')
      return this.dialogs.message({ icon: 'success', title: 'swal.Deleted sucessfully' });
    // The backend knows whether the card is gone.
    if (isStored) this.payer.reload();
    else this.refresh(card.vendor, type).subscribe();
    await this.dialogs.message({ icon: 'error', title: reasonOf(outcome) });
  }

  private async removeListed(card: SavedCard, isChina: boolean): Promise<Outcome<object>> {
    const path = isChina ? '/user/deleteGlyCard' : '/api/deleteCC';
    const about = { id: card.token['id'] };
    const outcome = await this.backend.send(path, about, { verdict: 'optional', cover: true });
    if (outcome.is === 'accepted') this.loaded.update((cards) => cards.filter((other) => other !== card));
    return outcome;
  }

  /** All copies of the card go; those of other cards stay in the store, to be found when their turn comes. */
  private async removeStored(card: SavedCard, isChina: boolean): Promise<Outcome<object>> {
    const isCopy = (other: PaymentCard) => kindOf(other) === card.id;
    const ids = this.stored()
      .filter(isCopy)
      .map(({ stripeCardId }) => stripeCardId);
    const { country } = this.here;
    const outcome = await (isChina
      ? this.backend.send('/user/deleteStripeCard', { cardIds: ids, country }, { cover: true })
      : this.backend.send('/api/deleteStripeCard', { ids, country }, { verdict: 'optional', cover: true }));
    if (outcome.is === 'accepted')
      this.edition.store.removeStripeCard(this.stored().filter((other) => !isCopy(other)));
    return outcome;
  }
}

/** The last groups of four, as the number stands on the card. */
export function groupsOf(number: string, count: 2 | 4): string {
  const groups = [0, 4, 8, 12].map((start) => number.slice(start, start + 4));
  return groups.slice(-count).join(' ').trim();
}

const ending = (digits = '') => '************' + digits;

const kindOf = ({ fingerprint, stripeCardId }: PaymentCard) => fingerprint ?? stripeCardId;

function eachOnce(cards: PaymentCard[]): PaymentCard[] {
  return cards.filter((card, place) => cards.findIndex((other) => kindOf(other) === kindOf(card)) === place);
}

function fromStore(card: PaymentCard): SavedCard {
  const token = { card: card.stripeCardId };
  return { vendor: 'stripe', id: kindOf(card), number: ending(card.last4), token };
}

function fromList(vendor: CardVendor, card: CardRecord): SavedCard {
  return { vendor, id: String(card.id), number: card.cardnum ?? ending(card.last_four), token: card };
}
