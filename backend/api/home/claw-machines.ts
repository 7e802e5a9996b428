/*
 * Sells turns on the claw machines for gems, in one route for each edition. Both look up the price
 * by the machine's id and succeed only if the charge goes through.
 */
import { type Services, china, international } from '../../http/paths.ts';
import { givenGifts } from '../../world/gifts/gifts.ts';

const machines = { 'claw-1': { kgem: 20 }, 'claw-2': { kgem: 50 } };

/** The outlets' claw machines. */
export default function ({ app, files }: Services) {
  // Only the table's own keys count, so an id such as "constructor" doesn't find something
  // inherited.
  const price = (id: string) =>
    Object.hasOwn(machines, id) ? machines[id as keyof typeof machines] : undefined;

  files.get('/clawmachine.json', () => machines);

  app.post('/user/newClawMachineToken', international, ({ body, user, world }) => {
    const machine = price(body.claw_id);
    // An unknown machine stops before the charge, so nothing is taken.
    return { success: machine && world.part(givenGifts).charge(user, machine.kgem, 'outlet') ? 1 : 0 };
  });
  app.post('/user/playClawMachine', china, ({ body, user, world }) => {
    const machine = price(body.clawMachineId);
    const isPaid = machine && world.part(givenGifts).charge(user, machine.kgem, 'outlet');
    return isPaid ? { success: 1 } : { success: 0, message: 'swal.Not enough K Gem' };
  });
}
