/*
 * Keeps two tallies for each outlet, marks by singer and gems by supporter, and gives them out as
 * ranked lists. An outlet's boards come into being on first use, reading included, and already
 * hold drawn guests. What is sung or given afterwards adds to the same maps, which live in memory
 * only.
 */
import type { Outlet } from '../house/outlets.ts';
import type { Person } from '../people/people.ts';
import type { World } from '../world.ts';

export interface Place {
  person: Person;
  sum: number;
}

interface Boards {
  singers: Map<Person, number>;
  supporters: Map<Person, number>;
}

/** Who has sung best and given most tonight, outlet by outlet. */
export class Evening {
  private readonly world: World;
  private readonly boards = new Map<Outlet, Boards>();

  constructor(world: World) {
    this.world = world;
  }

  singers(outlet: Outlet): Place[] {
    return inOrder(this.of(outlet).singers);
  }

  supporters(outlet: Outlet): Place[] {
    return inOrder(this.of(outlet).supporters);
  }

  sung(outlet: Outlet, singers: Person[], marks: Record<string, number>): void {
    const board = this.of(outlet).singers;
    // A singer without a mark adds 0 but still gets a place on the board.
    for (const singer of singers) board.set(singer, (board.get(singer) ?? 0) + (marks[singer.uid] ?? 0));
  }

  given(outlet: Outlet, supporter: Person, gems: number): void {
    const board = this.of(outlet).supporters;
    board.set(supporter, (board.get(supporter) ?? 0) + gems);
  }

  /** The night has been going on for a while when the services start. */
  private of(outlet: Outlet): Boards {
    const known = this.boards.get(outlet);
    if (known) return known;
    const { chance, guests } = this.world;
    // The slices below do not overlap: the first eight sing, the next four give, and with eight
    // people or fewer the second board starts empty.
    const people = chance.shuffle(guests.ofHouse(outlet));
    const boards = {
      singers: new Map(people.slice(0, 8).map((person) => [person, chance.whole(400, 4200)])),
      supporters: new Map(people.slice(8, 12).map((person) => [person, chance.whole(300, 12_000)])),
    };
    this.boards.set(outlet, boards);
    return boards;
  }
}

function inOrder(board: Map<Person, number>): Place[] {
  return [...board].map(([person, sum]) => ({ person, sum })).toSorted((a, b) => b.sum - a.sum);
}
