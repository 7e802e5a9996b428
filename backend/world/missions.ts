/*
 * Turns a person's performances and gifts into a short list of missions, and pays gems for the
 * finished ones. Progress is counted afresh on each call of `of`; the state kept here is which
 * numbers a person has claimed. `claim` takes the status from `of`, so the list and the payout
 * follow one rule.
 */
import { givenGifts } from './gifts.ts';
import type { Person } from './people.ts';
import type { World } from './world.ts';

const rewardGems = 50;

/** The first steps of a newcomer, each with a reward that is claimed once. */
export class Missions {
  private readonly world: World;
  private readonly claimed = new Map<Person, Set<number>>();

  constructor(world: World) {
    this.world = world;
  }

  of(user: Person) {
    const gifts = this.world.part(givenGifts);
    const sung = this.world.performances.of(user).length;
    const missions = [
      ['sing', 'Sing your first song', 'Book a song and step on stage', 1, sung],
      ['gift', 'Send your first gift', 'Cheer for whoever is singing', 1, gifts.sentBy(user)],
      ['receivegift', 'Get three gifts', 'Sing, and let the room answer', 3, gifts.receivedBy(user)],
    ] as const;
    return missions.map(([type, title, description, amount, reached], index) => {
      // This number is what `claimed` stores, so a mission put in before others would shift claims
      // already made.
      const no = index + 1;
      const done = reached >= amount ? 'complete' : 'pending';
      const status = this.claimed.get(user)?.has(no) ? 'Claimed' : done;
      return { no, type, title, description, amount, amounthit: Math.min(reached, amount), status };
    });
  }

  /** The rewards; none for a mission that is not complete, or has been rewarded. */
  claim(user: Person, no: number) {
    if (this.of(user).find((mission) => mission.no === no)?.status !== 'complete') return [];
    // Noted before the gems are added: from here on `of` says 'Claimed', and a second call gets an
    // empty list.
    this.claimed.set(user, (this.claimed.get(user) ?? new Set()).add(no));
    this.world.people.change(user, { kgem_balance: user.kgem_balance + rewardGems });
    const title = { English: `${rewardGems} K GEM`, Chinese: `${rewardGems} K GEM` };
    return [{ thumbnail: this.world.picture('chest', 'Mission open'), title }];
  }
}
