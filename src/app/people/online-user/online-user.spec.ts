/*
 * Runs isAvailable through a table: without verification status 0 passes; with it a song refuses
 * 0, while a challenge takes 0 and refuses 1.
 */
import { Switch } from '../../core/records/settings';
import { SlotKind } from '../../shared/outlet/slot-kinds';
import { isAvailable } from './online-user';

it.each<[Switch, boolean, SlotKind | undefined, boolean]>([
  [0, false, undefined, true],
  [1, true, undefined, true],
  [0, true, 'song', false],
  [0, true, 'challenge', true],
  [1, true, 'challenge', false],
])('a singer of status %i, where singers are verified: %s, for "%s" is available: %s', (...row) => {
  const [status, verifies, kind, available] = row;
  expect(isAvailable({ uid: 'mei', name: 'Mei', status }, verifies, kind)).toBe(available);
});
