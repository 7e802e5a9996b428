/*
 * Shows a singer's point movements from the point ledger, as a flat list for the international
 * edition and in pages by day for China, where each movement gets a title and a description made
 * from its type.
 */
import { type Services, china, international } from '../../http/paths.ts';
import { dayPage } from '../../world/money/day-pages.ts';
import { type PointMovement, pointLedger } from '../../world/money/point-ledger.ts';

/**
 * Looked up by a movement's type, so a new type needs a title here and, unless it has a remark, a
 * case in descriptionOf.
 */
const titles = { sing: '收到礼物', transfer: '兑换 K GEM', withdraw: '提现', rpburnlog: '积分变动' };

/** What has happened to a singer's points. */
export default function ({ app, fill }: Services) {
  // It has to be there before the first change.
  fill(({ world }) => void world.part(pointLedger));

  app.post('/api/sing2earnhistory2', international, ({ user, world }) => ({
    success: 1,
    data: world
      .part(pointLedger)
      .of(user)
      // The log of burnt points counts what came in as negative.
      .map(({ amount, ...movement }) => ({
        ...movement,
        kpoint: movement.type === 'rpburnlog' ? -amount : Math.abs(amount),
      })),
  }));

  app.post('/user/getKPOINTransactions', china, ({ query, user, world }) => {
    const wordsFor = (movement: PointMovement) => ({
      title: titles[movement.type],
      description: descriptionOf(movement),
    });
    return { success: 1, data: dayPage(world.part(pointLedger).of(user), query.page, 15, wordsFor) };
  });
}

function descriptionOf(movement: PointMovement): string {
  switch (movement.type) {
    case 'sing':
      // Cuts the path and the ending off: "songs/Moon.mp3" becomes "Moon".
      return movement.song.replace(/^.*\/|\.\w+$/g, '');
    case 'transfer':
      return `${movement.kgem} K GEM`;
    case 'withdraw':
      return `到账 HK$ ${movement.amount_actual}`;
    // What is left here is rpburnlog, which brings its own text.
    default:
      return movement.remark;
  }
}
