/*
 * Keeps the history of the `kpoint_balance` of each person, where a movement also carries details
 * that depend on its type. The base class calls `movement` when the balance changes, and `past`
 * for the invented month of somebody of the house. A reason reaches `movement` through `as`.
 */
import { Ledger } from './ledger.ts';
import type { Person } from '../people/people.ts';
import type { World } from '../world.ts';

/** Why points have moved, with what belongs to that. */
type Reason =
  | { type: 'sing'; song: string }
  | { type: 'transfer'; kgem: number }
  | { type: 'withdraw'; amount_actual: number; fee: number; status: string; pay_date?: number }
  | { type: 'rpburnlog'; remark: string };

/**
 * The reason's fields lie flat beside amount and date, and `type` tells which of them to expect.
 */
export type PointMovement = Reason & { amount: number; date: number };

const hour = 3600_000;

class PointLedger extends Ledger<Reason, PointMovement> {
  protected movement(person: Person, amount: number, reason?: Reason): PointMovement {
    const isChina = person.edition === 'china';
    const usual = amount > 0 ? (isChina ? '奖励' : 'Reward') : isChina ? '积分兑换' : 'Spent in the store';
    // A change that nobody has named becomes a 'rpburnlog', with a remark chosen by its sign.
    return { ...(reason ?? { type: 'rpburnlog', remark: usual }), amount, date: Date.now() };
  }

  /** The last month: a song every day, and now and then something else. */
  protected past(person: Person): PointMovement[] {
    const isChina = person.edition === 'china';
    // At least one song must match the language, or the lookup by `day % songs.length` below finds
    // nothing and throws.
    const songs = this.world.songs.all.filter(
      ({ language }) => language === (isChina ? 'Mandarin' : 'English'),
    );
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
      // Every fourth day, from day 1 on, takes the next of the three: day 1 the birthday, day 5
      // the transfer, day 9 the withdrawal, day 13 the birthday again.
      const other = day % 4 === 1 && others[Math.floor(day / 4) % others.length];
      // The extra movement is dated an hour before the song and follows it, which keeps the latest
      // first.
      return (other ? [sung, { ...other, date: date - hour }] : [sung]) as PointMovement[];
    }).flat();
  }
}

export const pointLedger = (world: World) => new PointLedger(world, 'kpoint_balance');
