/*
 * Lists a guest's gem movements out of the ledger. The international routes give one flat list,
 * split by sign into top-ups and spending; the China route groups the movements by day and turns
 * pages by whole days.
 */
import type { Call, Services } from '../http/paths.ts';
import { type GemMovement, gemLedger } from '../world/gem-ledger.ts';

const daysAPage = 3;
/**
 * Serves as a grouping key in the server's time zone; guests see the date formatted further down.
 */
const dayOf = (date: number) => new Date(date).toDateString();

/** What has happened to a guest's gems. */
export default function ({ app, fill }: Services) {
  // It has to be there before the first change.
  fill(({ world }) => void world.part(gemLedger));

  const international = { edition: 'international' } as const;
  // The sign decides through fits, and kcredit keeps it, so spending stays negative.
  const movements = ({ user, world }: Call, fits: (movement: GemMovement) => boolean) => ({
    success: 1,
    data: world
      .part(gemLedger)
      .of(user)
      .filter(fits)
      .map(({ amount, date, title, location }) => ({ kcredit: amount, date, description: title, location })),
  });
  for (const path of ['/api/getTopUp', '/api/getTopUpSingapore'])
    app.post(path, international, (call) => movements(call, ({ amount }) => amount > 0));
  app.post('/api/getSpending2', international, (call) => movements(call, ({ amount }) => amount < 0));

  app.post('/user/getKGEMTransactions', { edition: 'china' }, ({ query, user, world }) => {
    const all = world.part(gemLedger).of(user);
    // Pages count from 0: page 1 starts at day 3 and takes the days at 3, 4 and 5.
    const first = Number(query.page ?? 0) * daysAPage;
    // A Set keeps the order of first appearance, so days follow the ledger's order. A page past
    // the end is empty.
    const days = [...new Set(all.map(({ date }) => dayOf(date)))].slice(first, first + daysAPage);
    const data = days.map((day) => {
      const ofDay = all.filter(({ date }) => dayOf(date) === day);
      // The first movement is sure to exist, as the day was itself taken from this list.
      return {
        transaction_date: new Date(ofDay[0].date).toLocaleDateString('zh-CN', { dateStyle: 'long' }),
        records: ofDay.map(({ amount, date, title, location }) => ({
          title,
          description: world.outlet(location)?.name ?? '',
          amount,
          time: new Date(date).toLocaleTimeString('zh-CN', { timeStyle: 'short' }),
        })),
      };
    });
    return { success: 1, data };
  });
}
