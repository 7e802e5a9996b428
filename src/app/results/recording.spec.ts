/*
 * Pins the storage path: July, month index 6, becomes 2024-7, without a leading zero.
 */
import { recordingPath } from './recording';

it('keeps recordings by month and singer', () => {
  const date = new Date(2024, 6, 5, 23).getTime();
  const path = recordingPath({ key: 'k1', uid: 'u1', location: '12', date });
  expect(path).toBe('karvio-recording/2024-7/u1/12-k1.mp3');
});
