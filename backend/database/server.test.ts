import assert from 'node:assert/strict';
import { once } from 'node:events';
import { after, afterEach, before, beforeEach, test } from 'node:test';
import { deleteApp, initializeApp, setLogLevel } from 'firebase/app';
import {
  type Database,
  type Query,
  type QueryConstraint,
  endAt,
  endBefore,
  equalTo,
  get,
  getDatabase,
  limitToFirst,
  limitToLast,
  onChildAdded,
  onChildChanged,
  onChildRemoved,
  onDisconnect,
  onValue,
  orderByChild,
  orderByKey,
  orderByValue,
  query,
  ref,
  remove,
  runTransaction,
  serverTimestamp,
  set,
  setWithPriority,
  startAfter,
  startAt,
  update,
} from 'firebase/database';
import { WebSocket } from 'ws';
import { startDatabase } from './server.ts';
import { Tree } from './tree.ts';

const tree = new Tree();
let server: Awaited<ReturnType<typeof startDatabase>>;
let ann: Database;
let ben: Database;

const connect = (name: string) =>
  getDatabase(initializeApp({ databaseURL: `http://localhost:${server.port}?ns=karvio` }, name));

/** Resolves with the first value that the client hears and that is as expected. */
const heard = (source: Query, isExpected: (value: unknown) => boolean) =>
  new Promise<unknown>((resolve) => {
    const stop = onValue(source, (snapshot) => {
      if (!isExpected(snapshot.val())) return;
      resolve(snapshot.val());
      queueMicrotask(() => stop());
    });
  });

before(async () => {
  setLogLevel('silent');
  server = await startDatabase(0, () => tree);
});
beforeEach(() => {
  tree.remove('');
  ann = connect('ann');
  ben = connect('ben');
});
afterEach(() => Promise.all([deleteApp(ann.app), deleteApp(ben.app)]));
after(() => server.stop());

test('changes by other clients and by the tree arrive as value and child events', async () => {
  tree.set('queue', { a: { song: 'One' }, b: { song: 'Two', singer: 'Ann' } });
  const events: string[] = [];
  const values: unknown[] = [];
  const queue = ref(ann, 'queue');
  onChildAdded(queue, (child) => events.push(`added ${child.key}`));
  onChildChanged(queue, (child) => events.push(`changed ${child.key}`));
  onChildRemoved(queue, (child) => events.push(`removed ${child.key}`));
  onValue(queue, (snapshot) => values.push(snapshot.val()));
  await heard(queue, (value) => value !== null);

  await update(ref(ben, 'queue'), { a: null, 'b/song': 'Three' });
  tree.set('queue/c', { song: 'Four' });
  await heard(queue, (value) => Object(value).c);

  assert.deepEqual(events, ['added a', 'added b', 'removed a', 'changed b', 'added c']);
  assert.deepEqual(values.slice(1), [
    { b: { song: 'Three', singer: 'Ann' } },
    { b: { song: 'Three', singer: 'Ann' }, c: { song: 'Four' } },
  ]);
});

test('queries', async () => {
  tree.set('receipts', {
    10: { seen: false, kgem: 5 },
    9: { seen: true, kgem: 7 },
    a: { seen: false, kgem: 7 },
    b: { kgem: 'many' },
    c: 3,
  });
  const cases: [QueryConstraint[], string[]][] = [
    [[limitToFirst(1)], ['9']],
    [[limitToLast(2)], ['b', 'c']],
    [
      [orderByKey(), startAt('10'), endBefore('b')],
      ['10', 'a'],
    ],
    [
      [orderByChild('seen'), equalTo(false)],
      ['10', 'a'],
    ],
    [[orderByChild('seen'), equalTo(null), limitToFirst(1)], ['b']],
    [
      [orderByChild('kgem'), limitToLast(2)],
      ['a', 'b'],
    ],
    [
      [orderByChild('kgem'), startAfter(5), endAt(7)],
      ['9', 'a'],
    ],
    [
      [orderByChild('kgem'), startAt(7, 'a')],
      ['a', 'b'],
    ],
    [[orderByValue(), endAt(3)], ['c']],
  ];
  for (const [constraints, expected] of cases) {
    const keys: string[] = [];
    const snapshot = await get(query(ref(ann, 'receipts'), ...constraints));
    snapshot.forEach((child) => void keys.push(child.key));
    assert.deepEqual(keys, expected);
  }
});

test('a limited query moves on to the next child', async () => {
  tree.set('queue', { 1001: { song: 'One' }, 1002: { song: 'Two' }, 1003: { song: 'Three' } });
  const heads: unknown[] = [];
  const head = query(ref(ann, 'queue'), limitToFirst(1));
  onValue(head, (snapshot) => heads.push(snapshot.val()));
  await heard(head, (value) => value !== null);

  tree.set('queue/1003/song', 'Four');
  tree.set('queue/1001/song', 'Five');
  await remove(ref(ben, 'queue/1001'));
  tree.remove('queue');
  await heard(head, (value) => value === null);
  assert.deepEqual(heads, [
    { 1001: { song: 'One' } },
    { 1001: { song: 'Five' } },
    { 1002: { song: 'Two' } },
    null,
  ]);
});

test('no step of contested transactions is lost', async () => {
  const bid = (client: Database, amount: number) =>
    runTransaction(ref(client, 'boss'), (boss: { damage: number; by?: string[] } | null) => ({
      damage: (boss?.damage ?? 0) + amount,
      by: [...(boss?.by ?? []), '歌😀'],
    }));
  await Promise.all(Array.from({ length: 20 }, (_, turn) => bid(turn % 2 ? ann : ben, 0.1 + turn)));
  const { damage, by } = tree.get('boss') as { damage: number; by: string[] };
  assert.equal(damage.toFixed(6), '192.000000');
  assert.equal(by.length, 20);
});

test('what a client left to be written is written when it goes', async () => {
  const guest = connect('guest');
  await set(ref(guest, 'guests/eve'), { here: true, seat: 4, table: 1 });
  await onDisconnect(ref(guest, 'guests/eve')).update({ here: false, left: serverTimestamp(), seat: null });
  await onDisconnect(ref(guest, 'guests/eve/table')).remove();
  await onDisconnect(ref(guest, 'guests/eve/table')).cancel();
  const start = Date.now();
  await deleteApp(guest.app);

  const { left, ...rest } = (await heard(ref(ben, 'guests/eve'), (value) => !Object(value).here)) as {
    left: number;
  };
  assert.ok(left >= start);
  assert.deepEqual(rest, { here: false, table: 1 });
});

test('values longer than a frame pass whole in both directions', async () => {
  const lyrics = '歌 and 😀 '.repeat(20_000);
  await set(ref(ann, 'lyrics'), lyrics.replaceAll('😀', '-'));
  assert.equal(tree.get('lyrics'), lyrics.replaceAll('😀', '-'));
  tree.set('lyrics', lyrics);
  assert.equal((await get(ref(ben, 'lyrics'))).val(), lyrics);
});

test('the server tells its time', async () => {
  const start = Date.now();
  await set(ref(ann, 'serverTimeUtils/timestamp'), serverTimestamp());
  const time = (await get(ref(ann, 'serverTimeUtils/timestamp'))).val();
  assert.ok(time >= start && time <= Date.now());
  const offset = await heard(ref(ann, '.info/serverTimeOffset'), (value) => value !== null);
  assert.ok(Math.abs(Number(offset)) < 1000);
});

test('what cannot be stored is refused, and noise does no harm', async () => {
  await assert.rejects(setWithPriority(ref(ann, 'song'), 'One', 1));
  assert.equal(tree.get('song'), null);

  const stranger = new WebSocket(`ws://localhost:${server.port}/.ws`);
  await once(stranger, 'open');
  stranger.send('{"t":"d"}');
  const [code] = await once(stranger, 'close');
  assert.equal(code, 1007);
});

test('after a lost connection clients catch up, and their writes arrive', async () => {
  tree.set('outlet', { open: true });
  await heard(ref(ann, 'outlet'), (value) => value !== null);
  const closed = heard(ref(ann, 'outlet'), (value) => !Object(value).open);
  await server.stop();
  tree.set('outlet/open', false);
  const written = set(ref(ann, 'visit'), 'later');
  server = await startDatabase(server.port, () => tree);
  assert.deepEqual(await closed, { open: false });
  await written;
  assert.equal(tree.get('visit'), 'later');
});
