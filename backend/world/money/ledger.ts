import type { Person } from '../people/people.ts';
import type { World } from '../world.ts';

/** How everybody's balance of one currency came and went, the latest first. */
export abstract class Ledger<Reason, Movement> {
  protected readonly world: World;
  private readonly movements = new Map<Person, Movement[]>();
  /** What the next change is for, where an area has said so. */
  private reason?: Reason;

  constructor(world: World, currency: 'kgem_balance' | 'kpoint_balance') {
    this.world = world;
    world.people.onChange((person, before, from) => {
      const amount = person[currency] - before[currency];
      if (amount)
        this.movements.set(person, [this.movement(person, amount, this.reason, from), ...this.of(person)]);
    });
  }

  of(person: Person): Movement[] {
    const known = this.movements.get(person) ?? (person.ofHouse ? this.past(person) : []);
    this.movements.set(person, known);
    return known;
  }

  /** Names the changes that `act` makes. */
  as(reason: Reason, act: () => void): void {
    this.reason = reason;
    act();
    this.reason = undefined;
  }

  protected abstract movement(person: Person, amount: number, reason?: Reason, from?: string): Movement;
  /** What people of the house have behind them when the world begins. */
  protected abstract past(person: Person): Movement[];
}
