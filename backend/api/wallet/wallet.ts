/*
 * Reports how a guest's gems have changed, read from the gem ledger. International routes list
 * top-ups or spending as flat lists, while the China route leaves the grouping into days to
 * dayPage and adds just the words for each movement.
 */
import { type Call, type Services, china, international } from '../../http/paths.ts';
import { dayPage } from '../../world/money/day-pages.ts';
import { type GemMovement, gemLedger } from '../../world/money/gem-ledger.ts';

/** What has happened to a guest's gems. */
export default function ({ app, fill }: Services) {
  // It has to be there before the first change.
  fill(({ world }) => void world.part(gemLedger));

  // Shared by three routes that differ in fits alone. A movement of 0 would appear in neither
  // list, as both tests are strict.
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

  app.post('/user/getKGEMTransactions', china, ({ query, user, world }) => {
    // A movement whose location matches no outlet gets an empty description.
    const wordsFor = ({ title, location }: GemMovement) => ({
      title,
      description: world.outlet(location)?.name ?? '',
    });
    return { success: 1, data: dayPage(world.part(gemLedger).of(user), query.page, 3, wordsFor) };
  });
}
