/*
 * Lets guests look up a game by its code and join it. A code is either one of the fixed samples or
 * the id of a queue entry, and samples are dealt with first, before the queue is searched. Joining
 * a real game then depends on its kind: a lucky draw lists the guest in the database tree, while
 * the tap game hands over to the battles part. Both routes rely on refuse not returning.
 */
import { Reply, refuse } from '../../http/answer.ts';
import type { Call, Services } from '../../http/paths.ts';
import { battles, deposit } from '../../world/stage/battles.ts';
import type { QueuedSlot } from '../../world/stage/queues.ts';

/** Games that an outlet plays with its guests. Each is an entry of the queue; guests join with the code on the screen. */
export default function ({ account }: Services) {
  /** Games to try the codes with: a free one, one that costs gems, and one that nobody can join any more. */
  const samples: Record<string, number> = { free: 0, paid: 20, over: 0 };
  const isSample = (key: string) => Object.hasOwn(samples, key);

  // Queue entries of other kinds, such as songs, are refused just like unknown ids.
  const gameOf = ({ params, queues }: Call): QueuedSlot => {
    const game = queues.locate(params.id);
    return game && ['taptitan', 'luckydraw'].includes(game.slot.kind)
      ? game
      : refuse(30020, 'This game is over.');
  };

  account.get('/core/v2/event/game/:id', (call) => {
    const { id } = call.params;
    if (isSample(id)) return { uuid: `game-${id}`, type: 'sample', amount: samples[id] };
    const { slot } = gameOf(call);
    const game = { uuid: `game-${slot.key}`, type: slot.kind };
    // A lucky draw ends here with an amount of 0; the opponent and skills below belong to taptitan
    // alone.
    if (slot.kind === 'luckydraw') return { ...game, amount: 0 };
    const { picture } = call.world;
    const skill = (uuid: string, name: string, damage: number, kgem_cost: number, colour: string) => ({
      uuid,
      name,
      damage,
      kgem_cost,
      icon: picture('badge', name),
      artworks: [{ 'border-color': colour }, { 'shadow-color': colour }],
    });
    return {
      ...game,
      amount: deposit,
      npc: { name: 'The Silent Room', picture: picture('person', 'The Silent Room') },
      skills: [
        skill('clap', 'Clap', 12, 0, '#b5abcb'),
        skill('chorus', 'Chorus', 90, 5, '#4de2d0'),
        skill('encore', 'Encore', 420, 20, '#ffc94d'),
      ],
    };
  });

  account.get('/core/v2/event/game/:id/join', (call) => {
    const { id } = call.params;
    // Must come before the sample check: "over" is in the table at price 0 and would otherwise be
    // joined for free.
    if (id === 'over') refuse(44011, 'This game is over.');
    if (isSample(id)) {
      const { user, world } = call;
      // A balance equal to the price is enough: 20 gems pay for the paid sample and leave 0.
      if (user.kgem_balance < samples[id]) refuse(30021, 'Insufficient KGEM');
      if (samples[id]) world.people.change(user, { kgem_balance: user.kgem_balance - samples[id] });
      return new Reply(204);
    }
    const { outlet, slot } = gameOf(call);
    const { user, world } = call;
    if (slot.kind === 'luckydraw') {
      const path = `countries/${outlet.country}/outlets/${outlet.id}/currentDraw`;
      // Nothing may be stored yet, so both the draw and its list have defaults.
      const { participants = [] } = (world.tree.get(path) ?? {}) as { participants?: { uuid: string }[] };
      // The guest's earlier entry is dropped before the new one is added, so joining twice still
      // leaves one entry.
      const others = Object.values(participants).filter(({ uuid }) => uuid !== user.uid);
      world.tree.set(path, { id: slot.key, participants: [...others, { uuid: user.uid, name: user.name }] });
      return new Reply(204);
    }
    // A falsy result from join is reported to the guest as too few gems.
    if (!world.part(battles).join(outlet, slot.key, user)) refuse(30021, 'Insufficient KGEM');
    return new Reply(204);
  });
}
