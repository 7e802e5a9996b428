/*
 * Makes up a history of performances from the people, outlets and songs of the world, and puts new
 * ones in front of it. The history is built at the first reading and then kept, so the lookups by
 * singer, outlet and key share one list. Random draws are seeded by singer and by outlet, which
 * makes the choices repeatable, while dates count back from the moment of building.
 */
import type { Outlet } from './outlets.ts';
import type { Person } from './people.ts';
import type { Slot, SongOnStage } from './queues.ts';
import { Chance } from './random.ts';
import { songsOf } from './shelves.ts';
import type { World } from './world.ts';

export interface Performance {
  /** That of the slot in the queue. */
  key: string;
  outlet: Outlet;
  song: SongOnStage;
  /** Milliseconds since the epoch. */
  date: number;
  singers: Person[];
  type: 'single' | 'duet' | 'multi' | 'djsong';
  /** What it has brought all of its singers. */
  points: number;
  /** Who has given how many gems for it, the most first. */
  gifts: { person: Person; total: number }[];
  recorded: boolean;
}

const hour = 3600_000;
const day = 24 * hour;

/** What has been sung, by whom, and what it has brought; the latest first. */
export class Performances {
  private readonly world: World;
  private sung?: Performance[];

  constructor(world: World) {
    this.world = world;
  }

  get all(): readonly Performance[] {
    // Built late, since it reads people, outlets and songs from the world. Without keeping it,
    // dates would move at each reading and added performances would be lost.
    this.sung ??= this.past().sort((a, b) => b.date - a.date);
    return this.sung;
  }

  of(singer: Person): Performance[] {
    return this.all.filter(({ singers }) => singers.includes(singer));
  }

  at(outlet: Outlet): Performance[] {
    return this.all.filter((performance) => performance.outlet === outlet);
  }

  find(key: string): Performance | undefined {
    return this.all.find((performance) => performance.key === key);
  }

  add(performance: Performance): void {
    // Reading through the getter builds the past first if nobody has asked yet. Nothing is sorted
    // again, so the performance has to be the latest one.
    this.sung = [performance, ...this.all];
  }

  /** The cast has sung every third day for months, and the house has sung tonight. */
  private past(): Performance[] {
    const { people, outlets } = this.world;
    const house = [...people].filter(({ ofHouse }) => ofHouse);
    const byDay = house.flatMap((singer) => {
      // One generator per singer, so the draws for one do not shift those of the next. Within a
      // singer the order of draws matters: partners, outlet, then song and gifts.
      const chance = new Chance(seedOf(singer.uid));
      const others = house.filter((other) => other !== singer && other.country === singer.country);
      const stages = outlets.filter(({ country }) => country === singer.country);
      // With no outlet there is nothing to pick from, and the country of the stage could not be
      // read later.
      if (!stages.length) return [];
      return Array.from({ length: 36 }, (_, index) => {
        // Index 1, 6 and 11 are duets, 3, 8 and 13 have up to six singers, and the others are
        // solos. Too few neighbours make a smaller group.
        const partners = index % 5 === 1 ? 1 : index % 5 === 3 ? 5 : 0;
        const singers = [singer, ...chance.shuffle(others).slice(0, partners)];
        // Index 0 lies 3 days back and index 35 lies 108.
        const date = Date.now() - (index + 1) * 3 * day;
        // The file of the third song has left the library since.
        const folder = index === 2 ? '/Old tapes' : '';
        const key = `${singer.uid}-${index}`;
        return this.once(
          { key, date, singers, outlet: chance.pick(stages), recorded: !(index % 3) },
          chance,
          folder,
        );
      });
    });
    const tonight = outlets.flatMap((outlet) => {
      const chance = new Chance(seedOf(outlet.key));
      const here = chance.shuffle(house.filter(({ country }) => country === outlet.country)).slice(0, 8);
      return here.map((singer, index) => {
        // Places 2 and 6 sing with the first of the row. Place 0 is never matched, so nobody is
        // paired with themselves.
        const singers = [singer, ...(index % 4 === 2 ? [here[0]] : [])];
        // Steps of six minutes: the first was 6 minutes ago, the eighth 48.
        const date = Date.now() - (index + 1) * 0.1 * hour;
        return this.once({ key: `${outlet.id}-${index}`, date, singers, outlet, recorded: false }, chance);
      });
    });
    return [...byDay, ...tonight];
  }

  private once(
    when: Pick<Performance, 'key' | 'date' | 'singers' | 'outlet' | 'recorded'>,
    chance: Chance,
    folder = '',
  ): Performance {
    const { singers, outlet } = when;
    const { path_display, title, singer } = chance.pick(songsOf(outlet.country, this.world.songs));
    // Singers are left out, so nobody gives gems for their own performance.
    const neighbours = [...this.world.people].filter(
      (person) => person.ofHouse && person.country === outlet.country && !singers.includes(person),
    );
    const gifts = chance
      .shuffle(neighbours)
      .slice(0, chance.whole(0, 5))
      .map((person) => ({ person, total: chance.whole(1, 90) * 10 }))
      .sort((a, b) => b.total - a.total);
    const song = { path_display: folder + path_display, title, singer };
    return { ...when, song, gifts, points: chance.whole(60, 900), type: typeOf(singers) };
  }
}

export function typeOf(singers: Person[], kind?: Slot['kind']): Performance['type'] {
  // A DJ slot keeps its type however many singers it has.
  if (kind === 'dj') return 'djsong';
  return singers.length > 2 ? 'multi' : singers.length > 1 ? 'duet' : 'single';
}

const seedOf = (name: string) => [...name].reduce((sum, letter) => sum * 31 + letter.charCodeAt(0), 3) | 0;
