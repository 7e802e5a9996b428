/*
 * Gives a fake Android phone several text sizes of the system and checks which one the app sets:
 * never more than 1.
 */
import { dropPhone, fakePhone } from '../../testing/fake-phone';
import { limitTextZoom } from './screen';

describe('the text zoom', () => {
  afterEach(dropPhone);

  for (const [system, app] of [
    [1.3, 1],
    [1, 1],
    [0.9, 0.9],
  ])
    it(`of ${system} in the system becomes ${app} in the app`, async () => {
      const set = vi.fn();
      fakePhone('android', { TextZoom: { getPreferred: () => ({ value: system }), set } });
      await limitTextZoom();
      expect(set).toHaveBeenCalledWith({ value: app });
    });
});
