/*
 * Drives a whole night by a mocked clock and checks what the queues, the database tree and the
 * pushed frames show. Each test gets a new world, whose queues the constructor of Night has
 * already filled before start is called. The push stub records frames and reports my-01 as the one
 * reachable guest.
 */
import assert from 'node:assert/strict';
import { beforeEach, test } from 'node:test';
import type { Push } from '../../realtime/push.ts';
import { Night } from './night.ts';
import { Queues } from './queues.ts';
import { World } from '../world.ts';

let night: Night;
let world: World;
let queues: Queues;
let frames: [room: string, action: string, data: unknown][];

beforeEach(() => {
  frames = [];
  const push: Push = {
    frame: (...frame) => frames.push(frame),
    event: () => undefined,
    live: () => undefined,
    reaches: (room) => room === 'my-01',
    meets: () => false,
  };
  world = new World('http://files', push.reaches);
  queues = new Queues(world, push);
  night = new Night(world, queues, push);
});

const clock = { apis: ['setInterval', 'Date'], now: 1_700_000_000_000 } as const;

test('within a minute a singer leaves the stage, on the phones of both editions', ({ mock }) => {
  // The hook above has filled the queues by the real clock. Keys still rise after the switch, as a
  // new one is at least the last plus one. The list is copied because the constant is readonly.
  mock.timers.enable({ ...clock, apis: [...clock.apis] });
  const outlet = world.outlets[0];
  const keys = () => Object.keys(world.tree.get(`countries/malaysia/outlets/${outlet.id}/SongList`) ?? {});
  const [onStage, next] = keys();

  night.start();
  // Steps as long as the night's own tick: 30 of them make the minute.
  for (let passed = 0; passed < 60_000; passed += 2000) mock.timers.tick(2000);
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
  // Comparing keys as text gives the order of the queue only while they are equally long.
  assert.ok(next > onStage && next.length === onStage.length);
});

test('a guest is on stage within three minutes, is waited for, and sings at the pace of the player', ({
  mock,
}) => {
  mock.timers.enable({ ...clock, apis: [...clock.apis] });
  const pass = (seconds: number) => {
    for (let passed = 0; passed < seconds; passed += 2) mock.timers.tick(2000);
  };
  const outlet = world.outlets[0];
  const path = `countries/malaysia/outlets/${outlet.id}`;
  const marks = () => world.tree.get(`${path}/currentMark/marks`);
  const onStage = () => queues.of(outlet)[0].singers[0].uid === 'my-01';
  night.start();
  pass(300);
  queues.add(outlet, { kind: 'song', singers: [world.people.get('my-01')!], song: world.songs.all[0] });
  let waited = 0;
  for (; !onStage(); waited += 2) pass(2);
  assert.ok(waited <= 180, `${waited} seconds`);

  pass(60);
  // Nobody has written a start date yet, so after a minute the guest still stands there with no
  // marks.
  assert.deepEqual([onStage(), marks()], [true, 0]);
  world.tree.set(`${path}/start/date`, Date.now());
  pass(10);
  assert.ok(Number(marks()) > 0);
  world.tree.set(`${path}/lyricsSettings/pauseTrigger`, Date.now());
  pass(600);
  assert.ok(onStage(), 'a paused song does not end');
  // The player runs while its start or restart trigger is above the pause trigger. Ten minutes
  // have passed since the pause was written, so this value is higher.
  world.tree.set(`${path}/lyricsSettings/startTrigger`, Date.now());
  pass(180);
  assert.ok(!onStage());
});
