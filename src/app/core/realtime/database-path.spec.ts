/*
 * Checks that `dbPath` joins names, numbers and spaces with slashes, and throws for each forbidden
 * key.
 */
import { dbPath } from './database-path';

it('joins keys, and refuses what would lead to another place', () => {
  expect(dbPath('users', 7, 'new sviptrigger')).toBe('users/7/new sviptrigger');
  for (const key of ['', 'a/b', '..', 'a.b', 'a#', '$a', '[0]', 'a\n', '\u007f'])
    expect(() => dbPath('users', key), JSON.stringify(key)).toThrow();
});
