/*
 * Keeps one list of performances in memory, which every lookup filters or searches. The first read
 * or add makes up a past for each country from its house people, outlets and songs, and sorts it
 * once. Later performances go in front without another sort, so they have to be added in the order
 * of their dates.
 */
import type { Outlet } from '../house/outlets.ts';
import type { Person } from '../people/people.ts';
import type { Slot, SongOnStage } from './queues.ts';
import { Chance } from '../random.ts';
import { songsOf } from '../songs/shelves.ts';
import type { World } from '../world.ts';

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
    // Reading through the getter builds the past first if nobody has asked for it yet. The new
    // array leaves lists handed out earlier as they were.
    this.sung = [performance, ...this.all];
  }

  /** The cast has sung every third day for months, and the house has sung tonight. */
  private past(): Performance[] {
    const { countries, outlets, people, songs } = this.world;
    return countries.flatMap(({ key: country }) => {
      const house = [...people].filter((person) => person.ofHouse && person.country === country);
      const stages = outlets.filter((outlet) => outlet.country === country);
      // Without an outlet or a singer there would be nothing to pick from below.
      if (!stages.length || !house.length) return [];
      const shelf = songsOf(country, songs);

      const sing = (
        chance: Chance,
        first: Person,
        partners: number,
        about: About,
        folder = '',
      ): Performance => {
        // The first singer may be drawn again as a partner, and the set drops the repeat. Five
        // partners therefore make a group of one to six, and the type follows from who is left.
        const singers = [...new Set([first, ...some(chance, house, partners)])];
        const { path_display, title, singer } = chance.pick(shelf);
        const gifts = some(chance, house, chance.whole(0, 5))
          .filter((person) => !singers.includes(person))
          .map((person) => ({ person, total: chance.whole(1, 90) * 10 }))
          .sort((a, b) => b.total - a.total);
        const song = { path_display: folder + path_display, title, singer };
        const applause = chance.whole(60, 900);
        // Gifts of 120 and 50 make 170 points. The applause counts only when the gifts add up to
        // 0.
        const points = gifts.reduce((sum, { total }) => sum + total, 0) || applause;
        return { ...about, singers, song, gifts, points, type: typeOf(singers) };
      };

      const byDay = house.flatMap((singer) => {
        const chance = Chance.of(singer.uid);
        // One source of chance serves all 36 performances of a singer, so another draw in one
        // shifts those after it. The dates run from 3 to 108 days ago.
        return Array.from({ length: 36 }, (_, index) => {
          const about = {
            key: `${singer.uid}-${index}`,
            date: Date.now() - (index + 1) * 3 * day,
            outlet: chance.pick(stages),
            recorded: index % 3 === 0,
          };
          // In every five, the second is sung with one partner drawn, the fourth with five, and
          // the others alone.
          const partners = index % 5 === 1 ? 1 : index % 5 === 3 ? 5 : 0;
          // The file of the third song has left the library since.
          return sing(chance, singer, partners, about, index === 2 ? '/Old tapes' : '');
        });
      });
      const tonight = stages.flatMap((outlet) => {
        const chance = Chance.of(outlet.key);
        return some(chance, house, 8).map((singer, index) => {
          // Six minutes apart: the first was 6 minutes ago, an eighth would be 48.
          const date = Date.now() - (index + 1) * 0.1 * hour;
          const about = { key: `${outlet.id}-${index}`, date, outlet, recorded: false };
          return sing(chance, singer, index % 4 === 2 ? 1 : 0, about);
        });
      });
      return [...byDay, ...tonight];
    });
  }
}

type About = Pick<Performance, 'key' | 'date' | 'outlet' | 'recorded'>;

/** So many of them, or fewer: nobody twice. */
const some = (chance: Chance, people: Person[], count: number) => [
  ...new Set(Array.from({ length: count }, () => chance.pick(people))),
];

/**
 * A DJ slot keeps its type however many sing. Without a kind the number alone decides: three or
 * more are multi, two a duet, and one or nobody single.
 */
export function typeOf(singers: Person[], kind?: Slot['kind']): Performance['type'] {
  if (kind === 'dj') return 'djsong';
  return singers.length > 2 ? 'multi' : singers.length > 1 ? 'duet' : 'single';
}
