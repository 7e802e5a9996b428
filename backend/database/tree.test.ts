import assert from 'node:assert/strict';
import { test } from 'node:test';
import { Tree } from './tree.ts';

test('nothing is stored for null and for what is empty', () => {
  const tree = new Tree();
  tree.set('users/ann', { name: 'Ann', cards: [], notes: { first: null } });
  assert.deepEqual(tree.get('users'), { ann: { name: 'Ann' } });

  tree.set('users/ann/zero', { number: 0, text: '', flag: false });
  assert.deepEqual(tree.get('users/ann/zero'), { number: 0, text: '', flag: false });

  tree.remove('users/ann/zero');
  tree.remove('users/ann/name/of/nobody');
  assert.deepEqual(tree.get('users/ann'), { name: 'Ann' });
  tree.remove('users/ann/name');
  assert.equal(tree.get(''), null);
  assert.equal(tree.get('constructor'), null);
});

test('children come in key order: integers by value, then texts; pushed ones in the order of pushing', () => {
  const tree = new Tree();
  for (const key of ['b', '1700000000002', '10', 'B', '9', '1700000000001', '-1'])
    tree.set(`queue/${key}`, key);
  assert.deepEqual([...Object.values(tree.get('queue')!)].slice(2), [
    '-1',
    '1700000000001',
    '1700000000002',
    'B',
    'b',
  ]);

  const pushed = Array.from({ length: 200 }, (_, number) => tree.push('pushed', number));
  assert.deepEqual(Object.keys(tree.get('pushed')!), pushed);
});

test('the server fills in the time and adds to numbers', () => {
  const tree = new Tree();
  const start = Date.now();
  tree.set('outlet', { date: { '.sv': 'timestamp' }, guests: 2 });
  tree.update('outlet', { guests: { '.sv': { increment: 3 } }, 'songs/today': { '.sv': { increment: 1 } } });
  const { date, ...counts } = tree.get('outlet') as Record<string, number>;
  assert.ok(date >= start && date <= Date.now());
  assert.deepEqual(counts, { guests: 5, songs: { today: 1 } });
});

test('a write that cannot be stored changes nothing', () => {
  const tree = new Tree();
  for (const value of [{ 'a.b': 1 }, { 'a/b': 1 }, { '': 1 }, NaN, { '.sv': 'now' }])
    assert.throws(() => tree.update('', { good: 1, bad: value }));
  assert.equal(tree.get(''), null);
});

test('listeners hear the present value and each change below it, and may write themselves', () => {
  const tree = new Tree();
  const heard: unknown[] = [];
  tree.on('counter', (value) => {
    if (value === 1) tree.set('counter', 2);
  });
  const stop = tree.on('counter', (value) => heard.push(value));
  tree.set('elsewhere', 1);
  tree.set('counter', 1);
  tree.set('counter', 2);
  tree.set('counter/part', 3);
  stop();
  tree.remove('counter');
  assert.deepEqual(heard, [null, 2, { part: 3 }]);
});
