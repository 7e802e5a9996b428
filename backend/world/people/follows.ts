/*
 * Keeps one list of who follows whom, read from either side by filtering. It starts with made-up
 * follows among house people of the same country; after that, adding and removing change it.
 * People are compared by identity, and names and pictures are read from them only when the details
 * are built.
 */
import { aDay } from '../days.ts';
import type { Person } from './people.ts';
import { Chance } from '../random.ts';
import type { World } from '../world.ts';

export interface Follow {
  fan: Person;
  followed: Person;
  date: number;
}

/** Who follows whom. The people of the house have followed each other for a while. */
class Follows {
  private all: Follow[] = [];

  constructor({ people }: World) {
    // A generator of its own with a fixed argument, apart from the draws of the rest of the world.
    const chance = new Chance(11);
    const house = [...people].filter(({ ofHouse }) => ofHouse);
    for (const fan of house) {
      const neighbours = house.filter(({ country }) => country === fan.country);
      // The fan may be among the three drawn and is then skipped, which leaves two.
      for (const followed of chance.shuffle(neighbours).slice(0, 3))
        if (followed !== fan) this.all.push({ fan, followed, date: Date.now() - chance.whole(1, 90) * aDay });
    }
  }

  fansOf(person: Person): Follow[] {
    return this.all.filter(({ followed }) => followed === person);
  }

  followedBy(person: Person): Follow[] {
    return this.all.filter(({ fan }) => fan === person);
  }

  /**
   * Removing first keeps a pair from standing twice; following again renews the date.
   */
  add(fan: Person, followed: Person): void {
    this.remove(fan, followed);
    this.all.push({ fan, followed, date: Date.now() });
  }

  /** Whether there was something to end. */
  remove(fan: Person, followed: Person): boolean {
    const others = this.all.filter((follow) => follow.fan !== fan || follow.followed !== followed);
    const isEnded = others.length < this.all.length;
    this.all = others;
    return isEnded;
  }
}

export const follows = (world: World) => new Follows(world);

/** Those of both sides, as the China backend sends them at the sign-in. */
export function followDetails(person: Person, world: World) {
  // Two people who follow each other give two entries, one for each direction.
  const all = world.part(follows);
  return [...all.fansOf(person), ...all.followedBy(person)].map(({ fan, followed, date }) => ({
    userid: fan.uid,
    followid: followed.uid,
    date,
    follower_name: fan.name,
    follower_picture: fan.picture,
    following_name: followed.name,
    following_picture: followed.picture,
  }));
}
