/*
 * A rejected deed reaches its own caller as a rejection, while the next deed under the same key
 * still runs.
 */
import { oneAfterAnother } from './one-at-a-time';

it('a deed that breaks off does not hold back the next one about the same thing', async () => {
  const inOrder = oneAfterAnother<string>();
  const first = inOrder('coach', () => Promise.reject(new Error('No network')));
  const second = inOrder('coach', async () => 'done');
  await expect(first).rejects.toThrow('No network');
  expect(await second).toBe('done');
});
