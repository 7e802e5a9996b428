/*
 * Drives solveCaptcha through one failed and one successful script load, using events fired at the
 * last script in the head and a stub widget.
 */
import { solveCaptcha } from './captcha';

it('tries the script of the captcha again when it did not load', async () => {
  const arrive = (event: string) =>
    document.querySelector('head script:last-of-type')!.dispatchEvent(new Event(event));
  const offline = solveCaptcha(() => undefined);
  arrive('error');
  await expect(offline).rejects.toMatchObject({ reason: 'failed' });

  const solved = solveCaptcha(() => undefined);
  // Set only after the second call: with a widget already on the window, loadWidget would request
  // no script.
  window.hcaptcha = {
    render: (_host, { callback }) => {
      (callback as (token: string) => void)('token');
      return 'widget';
    },
    execute: () => undefined,
    remove: () => undefined,
  };
  arrive('load');
  await expect(solved).resolves.toBe('token');
  delete window.hcaptcha;
});
