/*
 * Sends a package of gems from one person to another. `sendGems` checks everything first, then
 * notes the transfer, changes both balances through the gem ledger and leaves a notice for the
 * receiver. The list of transfers also serves to hold back a sender who comes again too early. The
 * sender's edition decides on the fee, the wording and the way of the notice.
 */
import type { Backend } from '../../backend.ts';
import { Refusal } from '../../http/answer.ts';
import { gemLedger } from './gem-ledger.ts';
import { type Person } from '../people/people.ts';
import type { World } from '../world.ts';

/** Gems, and what is taken out of them outside China, in percent. */
export const transferPackages = [
  { id: 1, amount: 10, processing_fee: 0 },
  { id: 2, amount: 50, processing_fee: 2.5 },
  { id: 3, amount: 100, processing_fee: 2.5 },
  { id: 4, amount: 500, processing_fee: 5 },
];

/**
 * `amount` is what the sender pays, before the fee.
 */
export interface GemTransfer {
  from: Person;
  to: Person;
  amount: number;
  date: number;
}

const pauseMs = 10_000;

/** The gems that guests have sent to each other. */
export const gemTransfers = (_world: World): GemTransfer[] => [];

/** Moves the gems and tells the receiver. Undefined when the sender has too few, or nobody is to get them. */
export function sendGems(
  { world, push }: Backend,
  from: Person,
  to: Person | undefined,
  pack: { amount: number; processing_fee: number } | undefined,
  remark: string,
) {
  if (!to || to === from || !pack || pack.amount > from.kgem_balance) return undefined;
  const all = world.part(gemTransfers);
  // Transfers are appended as they happen, so the last match is the sender's latest.
  const last = all.findLast((transfer) => transfer.from === from);
  const wait = last ? last.date + pauseMs - Date.now() : 0;
  // Rounded up to whole seconds: 3.2 seconds after the last transfer, 6800 ms remain and
  // `limitTime` is 7.
  if (wait > 0) throw new Refusal(429, { message: 'Too soon.', limitTime: Math.ceil(wait / 1000) });

  const isChina = from.edition === 'china';
  const { amount } = pack;
  // The fee is borne by the receiver: of 50 gems at 2.5 percent, 48.75 arrive, and the fraction is
  // kept.
  const gained = isChina ? amount : amount - (amount * pack.processing_fee) / 100;
  const date = Date.now();
  all.push({ from, to, amount, date });
  const ledger = world.part(gemLedger);
  const [sent, got] = isChina ? ['转赠给', '收到转赠：'] : ['Sent to', 'Received from'];
  // The ledger knows the reason only while the callback runs, so each balance is changed inside
  // its own `as`.
  ledger.as(`${sent} ${to.name}`, () =>
    world.people.change(from, { kgem_balance: from.kgem_balance - amount }),
  );
  ledger.as(`${got} ${from.name}`, () => world.people.change(to, { kgem_balance: to.kgem_balance + gained }));

  const notice = { name: from.name, picture: from.picture, amount: gained, remark, date };
  if (isChina) push.frame(to.uid, 'inappnotification', { type: 'p2ptransfer', data: notice });
  else world.tree.set(`users/${to.uid}/receivep2ptransfer/transfer${all.length}`, { ...notice, seen: false });
  return { name: to.name, picture: to.picture, amount, amountgained: gained, remark, date };
}
