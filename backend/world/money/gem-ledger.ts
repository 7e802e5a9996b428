/*
 * Keeps the history of the `kgem_balance` of each person. The base class listens for changes and
 * asks `movement` to describe each difference; it asks `past` for an invented history the first
 * time somebody of the house is looked up.
 */
import { Ledger } from './ledger.ts';
import type { Person } from '../people/people.ts';
import { wordsOf } from '../words.ts';
import type { World } from '../world.ts';

export interface GemMovement {
  amount: number;
  date: number;
  /** What moved the gems, in the words of the edition. */
  title: string;
  /** The outlet where the guest was. */
  location: string;
}

const hour = 3600_000;

class GemLedger extends Ledger<string, GemMovement> {
  protected movement(person: Person, amount: number, reason?: string, from?: string): GemMovement {
    const words = wordsOf(person.edition);
    const gained = from === 'topup' ? words('Top-up', '充值') : words('From KARVIO', '来自 KARVIO');
    // A reason set through `as` wins over this. Without one, +50 that is no top-up reads 'From
    // KARVIO', and -25 reads 'Spending'.
    const usual = amount > 0 ? gained : words('Spending', '消费');
    const location = this.world.guests.outletOf(person)?.id ?? '';
    return { amount, date: Date.now(), title: reason ?? usual, location };
  }

  /** Some evenings of the last weeks. */
  protected past(person: Person): GemMovement[] {
    const isChina = person.edition === 'china';
    const names = isChina ? ['充值', '点歌', '玫瑰', '快速通行'] : ['Top-up', 'Song', 'Rose', 'Express slot'];
    const amounts = [500, -25, -10, -88];
    const outlets = this.world.outletsOf(person.edition);
    const outlet = outlets.find(({ country }) => country === person.country) ?? outlets[0];
    // Three movements a day over twelve days, the latest first as the base class expects: index 0
    // lies 1 hour back, index 2 lies 3 hours, index 3 lies 25. They leave the balance itself
    // untouched.
    return Array.from({ length: 36 }, (_, index) => ({
      amount: amounts[index % 4],
      date: Date.now() - (Math.floor(index / 3) * 24 + (index % 3) + 1) * hour,
      title: names[index % 4],
      location: outlet?.id ?? '',
    }));
  }
}

export const gemLedger = (world: World) => new GemLedger(world, 'kgem_balance');
