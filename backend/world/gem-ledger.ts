import type { Person } from './people.ts';
import type { World } from './world.ts';

export interface GemMovement {
  amount: number;
  date: number;
  /** What moved the gems, in the words of the edition. */
  title: string;
  /** The outlet where the guest was. */
  location: string;
}

const hour = 3600_000;

/** How everybody's gems came and went, the latest first. */
export class GemLedger {
  private readonly world: World;
  private readonly movements = new Map<Person, GemMovement[]>();
  /** What the next change is for, where an area has said so. */
  private reason?: string;

  constructor(world: World) {
    this.world = world;
    world.people.onChange((person, before) => this.note(person, person.kgem_balance - before.kgem_balance));
  }

  of(person: Person): GemMovement[] {
    const known = this.movements.get(person) ?? this.past(person);
    this.movements.set(person, known);
    return known;
  }

  /** Names the changes that `act` makes. */
  as(reason: string, act: () => void): void {
    this.reason = reason;
    act();
    this.reason = undefined;
  }

  private note(person: Person, amount: number): void {
    if (!amount) return;
    const isChina = person.edition === 'china';
    const usual = amount > 0 ? (isChina ? '充值' : 'Top-up') : isChina ? '消费' : 'Spending';
    const location = this.world.guests.outletOf(person)?.id ?? '';
    const movement = { amount, date: Date.now(), title: this.reason ?? usual, location };
    this.movements.set(person, [movement, ...this.of(person)]);
  }

  /** Some evenings of the last weeks. */
  private past(person: Person): GemMovement[] {
    if (!person.ofHouse) return [];
    const isChina = person.edition === 'china';
    const names = isChina ? ['充值', '点歌', '玫瑰', '快速通行'] : ['Top-up', 'Song', 'Rose', 'Express slot'];
    const amounts = [500, -25, -10, -88];
    const [outlet] = this.world.outletsOf(person.edition);
    return Array.from({ length: 36 }, (_, index) => ({
      amount: amounts[index % 4],
      date: Date.now() - (Math.floor(index / 3) * 24 + (index % 3) + 1) * hour,
      title: names[index % 4],
      location: outlet?.id ?? '',
    }));
  }
}

export const gemLedger = (world: World) => new GemLedger(world);
