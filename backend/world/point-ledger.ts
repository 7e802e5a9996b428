/*
 * Records each change of a person's point balance together with its reason. It listens to changes
 * of people from its construction on, and a caller can wrap a change to name what it is for;
 * otherwise a general remark is used. Lists are made when first needed, starting with an invented
 * month for people of the house, and new movements go in front.
 */
import type { Person } from './people.ts';
import type { World } from './world.ts';

/** Why points have moved, with what belongs to that. */
type Reason =
  | { type: 'sing'; song: string }
  | { type: 'transfer'; kgem: number }
  | { type: 'withdraw'; amount_actual: number; fee: number; status: string; pay_date?: number }
  | { type: 'rpburnlog'; remark: string };

export type PointMovement = Reason & { amount: number; date: number };

const hour = 3600_000;

/** How everybody's points came and went, the latest first. */
export class PointLedger {
  private readonly world: World;
  private readonly movements = new Map<Person, PointMovement[]>();
  /** What the next change is for, where an area has said so. */
  private reason?: Reason;

  constructor(world: World) {
    this.world = world;
    world.people.onChange((person, before) =>
      this.note(person, person.kpoint_balance - before.kpoint_balance),
    );
  }

  of(person: Person): PointMovement[] {
    const known = this.movements.get(person) ?? this.past(person);
    this.movements.set(person, known);
    return known;
  }

  /** Names the changes that `act` makes. */
  as(reason: Reason, act: () => void): void {
    // The reason holds just while the callback runs. A change made after it returns, as in a
    // promise, gets the general remark.
    this.reason = reason;
    act();
    this.reason = undefined;
  }

  private note(person: Person, amount: number): void {
    // The listener hears of changes to other fields as well, such as gems; those leave the points
    // at a difference of 0.
    if (!amount) return;
    const isChina = person.edition === 'china';
    const usual = amount > 0 ? (isChina ? '奖励' : 'Reward') : isChina ? '积分兑换' : 'Spent in the store';
    const reason = this.reason ?? { type: 'rpburnlog', remark: usual };
    // Going through the reading method brings in the invented month before the first real movement
    // is stored; otherwise that movement would replace it.
    this.movements.set(person, [{ ...reason, amount, date: Date.now() }, ...this.of(person)]);
  }

  /** The last month: a song every day, and now and then something else. */
  private past(person: Person): PointMovement[] {
    if (!person.ofHouse) return [];
    const isChina = person.edition === 'china';
    const songs = this.world.songs.all;
    return Array.from({ length: 30 }, (_, day) => {
      const date = Date.now() - (day * 24 + 2) * hour;
      const sung = {
        type: 'sing',
        song: songs[day % songs.length].path_display,
        amount: 120 + day * 3,
        date,
      };
      const others = [
        { type: 'rpburnlog', remark: isChina ? '生日奖励' : 'Birthday reward', amount: 50 },
        { type: 'transfer', kgem: 10, amount: -500 },
        { type: 'withdraw', amount_actual: 8.8, fee: 1.2, status: 'Complete', pay_date: date, amount: -1000 },
      ];
      // Days 1, 5 and 9 bring the birthday reward, the transfer and the withdrawal, then day 13
      // starts over.
      const other = day % 4 === 1 && others[Math.floor(day / 4) % others.length];
      // The extra movement is an hour older than that day's song, so the list stays latest first
      // without sorting.
      return (other ? [sung, { ...other, date: date - hour }] : [sung]) as PointMovement[];
    }).flat();
  }
}

export const pointLedger = (world: World) => new PointLedger(world);
