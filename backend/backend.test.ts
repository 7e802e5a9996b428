/*
 * Checks that work left over from a stopped world pushes nothing once the next one runs. The
 * mocked clock is in place before the first world starts, so a minute passes at once.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { Present, createBackend } from './backend.ts';
import type { Push } from './realtime/push.ts';
import { applications } from './world/money/applications.ts';
import { SharedRecords } from './world/shared-records.ts';

test('what a former world had still to do reaches nobody in the new one', ({ mock }) => {
  mock.timers.enable({ apis: ['setTimeout', 'setInterval', 'Date'], now: 1_700_000_000_000 });
  const reached: string[] = [];
  const push: Push = {
    frame: () => undefined,
    event: (room) => reached.push(room),
    live: () => undefined,
    reaches: () => false,
    meets: () => false,
  };
  const present = new Present(() => createBackend('http://files', push, new SharedRecords()));
  present.start();
  const apply = () => {
    const { world } = present.backend;
    world.part(applications).apply(world.people.whoever('my-05')!, {});
  };
  // Belongs to the first world, which is stopped before its time has come.
  apply();
  present.stop();
  present.start();
  mock.timers.tick(60_000);
  assert.deepEqual(reached, []);
  // The same step in the second world does reach my-05, which shows that a minute is long enough
  // and the empty list above means something.
  apply();
  mock.timers.tick(60_000);
  assert.deepEqual(reached, ['my-05']);
  present.stop();
});
