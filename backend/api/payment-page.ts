/*
 * Shows a payment and settles it when its button is pressed. Both routes find the payment by the
 * uuid in the path, and both end in page, which draws either the button or the thanks, depending
 * on paid.
 */
import { Refusal, Reply } from '../http/answer.ts';
import type { Services } from '../http/paths.ts';
import { type Payment, payments } from '../world/payments.ts';
import type { World } from '../world/world.ts';

/** The page on which a guest pays. */
export default function ({ files }: Services) {
  files.get('/pay/:uuid', ({ params, world }) => page(find(params.uuid, world)));

  files.post('/pay/:uuid', ({ params, world }) => {
    const payment = find(params.uuid, world);
    // Settling comes first, because page reads paid from this same payment.
    world.part(payments).settle(payment);
    return page(payment);
  });
}

function find(uuid: string, world: World): Payment {
  const payment = world.part(payments).find(uuid);
  if (!payment) throw new Refusal(404, { message: 'There is no such payment.' });
  return payment;
}

/**
 * The language follows the edition of the payer, not that of whoever opens the page.
 */
function page({ paid, payer }: Payment): Reply {
  const [title, pay, done] =
    payer.edition === 'china'
      ? ['付款', '付款', '付款成功，可以返回应用了。']
      : ['Payment', 'Pay', 'Paid. You can go back to the app.'];
  // A form without an action posts to its own address, which leads to the POST route above.
  const html = `<!doctype html><meta name="viewport" content="width=device-width"><title>${title}</title>
    <form method="post">${paid ? `<p>${done}</p>` : `<button>${pay}</button>`}</form>`;
  return new Reply(200, html, { 'Content-Type': 'text/html; charset=utf-8' });
}
