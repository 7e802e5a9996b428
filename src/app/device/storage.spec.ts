import { storedText } from './storage';

it('a phone without room keeps what it had, and the app goes on', () => {
  const name = storedText('name');
  name.write('Mei');
  const full = vi.spyOn(Storage.prototype, 'setItem').mockImplementation(() => {
    throw new DOMException('', 'QuotaExceededError');
  });
  name.write('Mei Lin');
  full.mockRestore();
  expect(name.read()).toBe('Mei');
});
