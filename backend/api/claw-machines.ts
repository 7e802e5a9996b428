/*
 * Charges guests for claw machine plays and keeps the tokens that some of them hold. Both play
 * routes look up a price by machine id and charge the user, one per edition. The voucher routes
 * list a user's tokens and remove one when it is used.
 */
import type { Services } from '../http/paths.ts';
import { givenGifts } from '../world/gifts.ts';
import type { World } from '../world/world.ts';

const machines = { 'claw-1': { kgem: 20 }, 'claw-2': { kgem: 50 } };
const aDay = 24 * 3600_000;

/** One singer has two tokens, the later one first. */
const tokens = ({ people }: World) => {
  // Index 0 gives id 501 with nine days left, index 1 gives id 502 with two.
  const until = [9, 2].map((days, index) => ({
    ...{ id: 501 + index, type: 'clawmachine', title: 'Claw token' },
    expiry: Date.now() + days * aDay,
  }));
  return new Map([[people.get('my-01'), until]]);
};

/** The outlets' claw machines. */
export default function ({ app, files }: Services) {
  // The own-key check keeps an id such as "toString" from finding an inherited property and
  // passing as a machine.
  const price = (id: string) =>
    Object.hasOwn(machines, id) ? machines[id as keyof typeof machines] : undefined;

  files.get('/clawmachine.json', () => machines);

  app.post('/user/newClawMachineToken', { edition: 'international' }, ({ body, user, world }) => {
    const machine = price(body.claw_id);
    return { success: machine && world.part(givenGifts).charge(user, machine.kgem, 'outlet') ? 1 : 0 };
  });
  app.post('/user/playClawMachine', { edition: 'china' }, ({ body, user, world }) => {
    const machine = price(body.clawMachineId);
    const isPaid = machine && world.part(givenGifts).charge(user, machine.kgem, 'outlet');
    return isPaid ? { success: 1 } : { success: 0, message: 'swal.Not enough K Gem' };
  });

  app.post('/api/getAllVoucher', ({ user, world }) => ({
    success: 1,
    data: world.part(tokens).get(user) ?? [],
  }));
  app.post<{ id: number }>('/user/completeVoucher', ({ body, user, world }) => {
    const own = world.part(tokens).get(user) ?? [];
    const index = own.findIndex(({ id, expiry }) => id === body.id && expiry > Date.now());
    // Edits the array held in the map, so the used token is gone from the next list.
    if (index >= 0) own.splice(index, 1);
    return { success: index >= 0 ? 1 : 0 };
  });
}
