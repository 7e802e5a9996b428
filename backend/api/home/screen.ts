/*
 * Takes messages that guests pay to show on an outlet's screen, and the check-in of SVIPs. A
 * message is first checked, then priced, then charged, and only after that announced, so a refused
 * one costs nothing. The check-in puts the guest into the outlet's queue and remembers it in the
 * checkedIn part.
 */
import { randomUUID } from 'node:crypto';
import { Reply, refuse } from '../../http/answer.ts';
import type { Services } from '../../http/paths.ts';
import { announce } from '../../world/chat/delivery.ts';
import { bigTextPrice, checkedIn, wishPrices } from '../../world/stage/screen.ts';

interface Message {
  outletCode: string;
  messageType: 'TEXT' | 'BIGTEXT' | 'WISHES';
  messagePayload: string;
  amount?: number;
}

/** What guests put on an outlet's screen: words, wishes, and their own films. */
export default function ({ app, account }: Services) {
  account.post<Message>('/core/v1/message/send', (call) => {
    const { body, user, world } = call;
    const { outletCode, messageType, messagePayload, amount } = body;
    const outlet = world.outlet(outletCode);
    if (!outlet || !messagePayload?.trim()) return refuse(30010, 'Nothing to show.');
    // The amount must be one of the listed wish prices. Without an amount, Number gives NaN, which
    // equals none of them.
    const wishPrice = wishPrices.find((price) => price === Number(amount));
    const price = { TEXT: 0, BIGTEXT: bigTextPrice, WISHES: wishPrice }[messageType];
    // Met by a wish at an unlisted price. Free text has the price 0, so the test must be for
    // undefined and not for a falsy value.
    if (price === undefined) refuse(30011, 'No such message.');
    if (user.kgem_balance < price) refuse(30012, 'Insufficient KGEM');
    // Skipped for free text, which leaves the balance untouched.
    if (price) world.people.change(user, { kgem_balance: user.kgem_balance - price });
    const type = messageType.toLowerCase();
    if (type !== 'wishes')
      announce(call, user, { country: outlet.country, location: outletCode }, { type, msg: messagePayload });
    return new Reply(200, { status: 'SUCCESS', data: { uuid: randomUUID() }, message: 'Success' });
  });

  app.post('/svipCheckin', ({ body, user, world, queues }) => {
    const outlet = world.outlet(body.location);
    const guests = world.part(checkedIn);
    // Guests of level 0 and those already checked in are turned away, so a guest enters the queue
    // only once per check-in.
    if (!outlet || !user.svip_level || guests.has(user)) return { success: 0 };
    guests.add(user);
    queues.add(outlet, { kind: 'svip', singers: [user] });
    return { success: 1 };
  });
}
