/*
 * Shows a payment as a small web page whose buttons settle or end it. cashier draws the page both
 * on the first visit and after a deed, going by the payment's state: an open one gets buttons, any
 * other gets its outcome. The deeds change the payment through the store and then draw the same
 * object again, so the store has to update it in place.
 */
import { Refusal, type Reply } from '../../http/answer.ts';
import type { Services } from '../../http/paths.ts';
import { webPage } from '../../http/web-page.ts';
import { escaped } from '../../files/svg.ts';
import { type Payment, payments } from '../../world/money/payments.ts';
import { type Words, wordsOf } from '../../world/words.ts';
import type { World } from '../../world/world.ts';

/** The cashier: the page of every gateway, where a guest pays with a tap. */
export default function ({ files }: Services) {
  /** Also those that a code leads to, which no page opens by itself. */
  files.get('/pay', ({ world }) => {
    const waiting = world.part(payments).waiting();
    const rows = waiting.map((payment) => {
      const { payer, goods, price } = payment;
      // Names and goods are free text, and escaping keeps signs such as < from being read as
      // markup.
      return `<p><a href="${world.part(payments).pageOf(payment)}">${escaped(`${payer.name}: ${goods}`)}</a> ${price}</p>`;
    });
    return webPage('Open orders', rows.join('') || '<p>Nobody owes anything.</p>', style);
  });

  files.get('/pay/:uuid', ({ params, world }) => cashier(find(params.uuid, world)));

  files.post('/pay/:uuid/pay', ({ params, world }) => {
    const payment = find(params.uuid, world);
    world.part(payments).settle(payment);
    return cashier(payment);
  });

  // The path has the verb and the store gets the state that follows from it: /refuse ends a
  // payment as refused. "as const" keeps these words as literal types instead of plain strings.
  for (const [deed, state] of [
    ['refuse', 'refused'],
    ['cancel', 'cancelled'],
  ] as const) {
    files.post(`/pay/:uuid/${deed}`, ({ params, world }) => {
      const payment = find(params.uuid, world);
      world.part(payments).end(payment, state);
      return cashier(payment);
    });
  }
}

/**
 * Throwing here spares the callers a check of their own: a payment is settled, ended or drawn only
 * if it exists.
 */
function find(uuid: string, world: World): Payment {
  const payment = world.part(payments).find(uuid);
  if (!payment) throw new Refusal(404, { message: 'There is no such payment.' });
  return payment;
}

/**
 * The language follows the payer's edition, not the browser that opens the page.
 */
function cashier({ uuid, state, payer, goods, price }: Payment): Reply {
  const words = wordsOf(payer.edition);
  const bill = `<h1>${price}</h1><p>${escaped(goods)}</p>`;
  const rest = state === 'open' ? buttons(uuid, words) : outcome(state, words);
  return webPage(words('Payment', '付款'), bill + rest, style);
}

/**
 * Each key is also the last part of the address that its form posts to, so a new deed needs a
 * route of the same name. Pay has to stay first, because the style gives the first form its green
 * button.
 */
function buttons(uuid: string, words: Words): string {
  const deeds = {
    pay: words('Pay', '付款'),
    refuse: words('Refuse', '拒绝付款'),
    cancel: words('Cancel', '取消'),
  };
  return Object.entries(deeds)
    .map(
      ([deed, label]) => `<form method="post" action="/pay/${uuid}/${deed}"><button>${label}</button></form>`,
    )
    .join('');
}

/**
 * The Chinese sentences end in a comma since back completes them, and the English back begins with
 * a space for the same reason. As open is excluded from the type, callers must rule it out first.
 */
function outcome(state: Exclude<Payment['state'], 'open'>, words: Words): string {
  const back = words(' You can go back to the app.', '可以返回应用了。');
  const said = {
    paid: words('Paid.', '付款成功，'),
    refused: words('The bank has refused this payment.', '银行拒绝了这笔付款，'),
    cancelled: words('Cancelled. Nothing was paid.', '已取消，没有扣款，'),
  };
  return `<p>${said[state]}${back}</p>`;
}

/**
 * It may stand below its users because they read it only when a request comes in, after the module
 * has loaded.
 */
const style = `
  body { margin: 48px auto; max-width: 340px; text-align: center; color: #15111f }
  button { width: 100%; margin: 6px 0; padding: 16px; border: 0; border-radius: 14px; font: inherit }
  form:first-of-type button { background: #1f7a5a; color: #fff }`;
