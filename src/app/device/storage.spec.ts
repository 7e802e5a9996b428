/*
 * Makes `setItem` throw after a first value is stored, and expects `write` to swallow that and
 * leave the value readable.
 */
import { storedText } from './storage';

it('a phone without room keeps what it had, and the app goes on', () => {
  const language = storedText('language');
  language.write('Thai');
  const full = vi.spyOn(Storage.prototype, 'setItem').mockImplementation(() => {
    throw new DOMException('', 'QuotaExceededError');
  });
  language.write('English');
  full.mockRestore();
  expect(language.read()).toBe('Thai');
});
