/*
 * Works out three missions from the current counts of songs and gifts, and pays gems for those
 * that are reached. Progress is not stored here, only the numbers claimed, by person and in
 * memory. `claim` asks `of` for the status, so the word 'Claimed' there is what stops a second
 * reward.
 */
import { givenGifts } from '../gifts/gifts.ts';
import type { Person } from '../people/people.ts';
import { wordsOf } from '../words.ts';
import type { World } from '../world.ts';

const rewardGems = 50;
/** China's app has icons of its own. */
const icons = { sing: 'microphone', gift: 'rose', receivegift: 'heart' };

/** The first steps of a newcomer, each with a reward that is claimed once. */
export class Missions {
  private readonly world: World;
  private readonly claimed = new Map<Person, Set<number>>();

  constructor(world: World) {
    this.world = world;
  }

  of(user: Person) {
    const words = wordsOf(user.edition);
    const gifts = this.world.part(givenGifts);
    const sung = this.world.performances.of(user).length;
    const missions = [
      [
        'sing',
        words('Sing your first song', '唱第一首歌'),
        words('Book a song and step on stage', '点一首歌，登台演唱'),
        1,
        sung,
      ],
      [
        'gift',
        words('Send your first gift', '送第一份礼物'),
        words('Cheer for whoever is singing', '为台上的歌手喝彩'),
        1,
        gifts.sentBy(user),
      ],
      [
        'receivegift',
        words('Get three gifts', '收到三份礼物'),
        words('Sing, and let the room answer', '开口唱，让全场为你喝彩'),
        3,
        gifts.receivedBy(user),
      ],
    ] as const;
    return missions.map(([type, title, description, amount, reached], index) => {
      // Claims are kept under this number, so a new mission belongs at the end of the list; put in
      // between, it would inherit the claims of another.
      const no = index + 1;
      const done = reached >= amount ? 'complete' : 'pending';
      const status = this.claimed.get(user)?.has(no) ? 'Claimed' : done;
      const about =
        user.edition === 'china' ? { description } : { icon: this.world.picture('gift', icons[type]) };
      // The count shown stops at the goal: five gifts received read as 3 of 3 and complete, two as
      // 2 of 3 and pending.
      return { no, type, title, ...about, amount, amounthit: Math.min(reached, amount), status };
    });
  }

  /** The rewards; none for a mission that is not complete, or has been rewarded. */
  claim(user: Person, no: number) {
    if (this.of(user).find((mission) => mission.no === no)?.status !== 'complete') return [];
    // From here on `of` answers 'Claimed'. An unknown number matched no mission above and never
    // gets this far.
    this.claimed.set(user, (this.claimed.get(user) ?? new Set()).add(no));
    this.world.people.change(user, { kgem_balance: user.kgem_balance + rewardGems });
    const title = { English: `${rewardGems} K GEM`, Chinese: `${rewardGems} K GEM` };
    return [{ thumbnail: this.world.picture('chest', 'Mission open'), title }];
  }
}
