/*
 * Runs the simulated night on mocked time and checks that the tree, the queues and the sent frames
 * agree on who has left the stage.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { Night } from './night.ts';
import { Queues } from './queues.ts';
import { World } from './world.ts';

test('within a minute a singer leaves the stage, on the phones of both editions', ({ mock }) => {
  mock.timers.enable({ apis: ['setInterval', 'Date'], now: 1_700_000_000_000 });
  const world = new World('http://files');
  const frames: [room: string, action: string, data: unknown][] = [];
  const queues = new Queues(world, { frame: (...frame) => frames.push(frame), event: () => undefined });
  const night = new Night(world, queues);
  const outlet = world.outlets[0];
  const keys = () => Object.keys(world.tree.get(`countries/malaysia/outlets/${outlet.id}/SongList`) ?? {});
  const [onStage, next] = keys();
  // Only frames of the running night count, not those from filling the queues.
  frames.length = 0;

  night.start();
  // The first pass, at 4 s, merely sets an end 20 to 40 s ahead, so the first singer is due to
  // leave by 44 s, well within these fifteen ticks.
  for (let passed = 0; passed < 60_000; passed += 4000) mock.timers.tick(4000);
  assert.ok(!keys().includes(onStage));
  assert.deepEqual(
    keys(),
    queues.of(outlet).map(({ key }) => key),
  );
  assert.ok(frames.some(([room, , data]) => room === `deletesongmalaysia${outlet.key}` && data === onStage));

  night.stop();
  const held = keys();
  mock.timers.tick(600_000);
  assert.deepEqual(keys(), held);
  assert.ok(next > onStage && next.length === onStage.length);
});
