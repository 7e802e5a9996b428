/*
 * Plays the three answers a guest can give to the browser's camera question. Refusing and closing
 * reject alike; just the permission's state tells them apart.
 */
import { scanPermission } from './qr-scanner';

describe('the permission to scan, in a browser', () => {
  const refuse = () => Promise.reject(new DOMException('', 'NotAllowedError'));

  afterEach(() => vi.unstubAllGlobals());

  for (const { guest, camera, state, answer } of [
    { guest: 'allows it', camera: undefined, state: 'granted', answer: 'granted' },
    { guest: 'refuses it', camera: refuse, state: 'denied', answer: 'denied' },
    { guest: 'closes the question', camera: refuse, state: 'prompt', answer: 'other' },
  ])
    it(`is ${answer} when the guest ${guest}`, async () => {
      const stop = vi.fn();
      // Without a refusal there is a stream of one track, whose `stop` is counted.
      const getUserMedia = camera ?? (async () => ({ getTracks: () => [{ stop }] }));
      vi.stubGlobal('navigator', {
        mediaDevices: { getUserMedia },
        permissions: { query: async () => ({ state }) },
      });
      expect(await scanPermission()).toBe(answer);
      // The stream served the question alone, so its track has to be stopped.
      expect(stop).toHaveBeenCalledTimes(answer === 'granted' ? 1 : 0);
    });
});
