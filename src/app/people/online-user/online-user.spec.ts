import { isAvailable } from './online-user';

it.each([
  [0, false, '', true],
  [1, true, '', true],
  [0, true, 'sing', false],
  [0, true, 'challenge', true],
  [1, true, 'challenge', false],
])('a singer of status %i, where singers are verified: %s, for "%s" is available: %s', (...row) => {
  const [status, verifies, type, available] = row;
  expect(isAvailable({ uid: 'mei', name: 'Mei', status }, verifies, type)).toBe(available);
});
