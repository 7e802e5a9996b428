import { Injectable, computed, inject, signal } from '@angular/core';
import { Edition } from '../../core/edition';
import { Backend, Outcome, reasonOf } from '../../core/http/backend';
import { Dialogs } from '../../core/overlays/dialogs';
import { soundRecords } from '../../core/records/sound-records';
import { PaymentCard } from '../../core/records/user';
import { Here } from '../../core/session/here';
import { Payer } from './payer';

export type CardVendor = 'gly' | 'kPay' | 'tapPay' | 'stripe';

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

/** The cards that the guest has paid with before. One page's: it begins with what the backend knows then. */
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

  /** The China backend has lists of its own for what it sells itself. */
  load(vendors: readonly CardVendor[], ownOrders: boolean): void {
    const paths = ownOrders && this.edition.is('china') ? chinaLists : lists;
    for (const vendor of vendors) {
      const path = paths[vendor];
      if (!path) continue;
      this.backend.refresh(path).subscribe((list) => {
        const others = this.loaded().filter((card) => card.vendor !== vendor);
        const cards = soundRecords<CardRecord>(list, 'id').map((card) => fromList(vendor, card));
        this.loaded.set([...others, ...cards]);
      });
    }
  }

  async remove(card: SavedCard, ownOrders: boolean): Promise<void> {
    const agreed = await this.dialogs.confirm({
      icon: 'warning',
      text: 'swal.Are you sure to remove this card',
      yes: 'swal.Remove',
      no: 'swal.Keep it',
      grave: true,
    });
    if (!agreed) return;
    const isChina = ownOrders && this.edition.is('china');
    const isStored = card.vendor === 'stripe';
    const outcome = await (isStored ? this.removeStored(card, isChina) : this.removeListed(card, isChina));
    if (outcome.is === 'accepted')
      return this.dialogs.message({ icon: 'success', title: 'swal.Deleted sucessfully' });
    // The backend knows whether the card is gone.
    if (isStored) this.payer.reload();
    else this.load([card.vendor], ownOrders);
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
