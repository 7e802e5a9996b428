/*
 * Holds, for each giver, a map from singer to the gems given so far. The constructor fills it with
 * made-up gifts between house people of one country, and later gifts are added to the same sums.
 * One reading starts from the giver, the other from the singer, and both return new lists sorted
 * by total.
 */
import type { Person } from './people.ts';
import { Chance } from '../random.ts';
import type { World } from '../world.ts';

/** How many gems people have given each other. */
class Support {
  private readonly given = new Map<Person, Map<Person, number>>();

  constructor({ people }: World) {
    const chance = new Chance(23);
    const house = [...people].filter(({ ofHouse }) => ofHouse);
    for (const giver of house) {
      const neighbours = house.filter((other) => other !== giver && other.country === giver.country);
      // A giver with fewer than five neighbours gives to all of them, one with none to nobody.
      for (const singer of chance.shuffle(neighbours).slice(0, 5))
        this.add(giver, singer, chance.whole(10, 4000));
    }
  }

  add(giver: Person, singer: Person, gems: number): void {
    if (!this.given.has(giver)) this.given.set(giver, new Map());
    const sums = this.given.get(giver)!;
    sums.set(singer, (sums.get(singer) ?? 0) + gems);
  }

  /** The most first. */
  by(giver: Person): { person: Person; total: number }[] {
    return sorted([...(this.given.get(giver) ?? [])].map(([person, total]) => ({ person, total })));
  }

  of(singer: Person): { person: Person; total: number }[] {
    // The map is keyed by giver, so a singer's supporters are found by asking every giver; those
    // without a gift count 0 and drop out below.
    const all = [...this.given].map(([person, sums]) => ({ person, total: sums.get(singer) ?? 0 }));
    return sorted(all.filter(({ total }) => total > 0));
  }
}

const sorted = (sums: { person: Person; total: number }[]) => sums.sort((a, b) => b.total - a.total);

export const support = (world: World) => new Support(world);
export const sumOf = (sums: { total: number }[]) => sums.reduce((sum, { total }) => sum + total, 0);
