/*
 * Checks `openUrl` against a spied `window.open` and a faked phone: which addresses it refuses,
 * what a blocked window does, and that the callback runs once per opened page.
 */
import { dropPhone, fakePhone } from '../../testing/fake-phone';
import { openUrl } from './browser';

describe('opening a web page', () => {
  const open = vi.spyOn(window, 'open');
  beforeEach(() => open.mockReset().mockReturnValue({} as Window));
  afterEach(dropPhone);

  for (const address of ['javascript:alert(1)', 'JavaScript://x/%0aalert(1)', 'data:text/html,x', '/page'])
    it(`refuses ${address}`, async () => {
      await expect(openUrl(address)).rejects.toThrow('Not a web address');
      expect(open).not.toHaveBeenCalled();
    });

  it('says when the browser keeps the window shut', async () => {
    // A browser returns null for a blocked window; with no phone faked, that becomes an error.
    open.mockReturnValue(null);
    await expect(openUrl('https://pay.example')).rejects.toThrow('no new window');
  });

  it('tells once when the guest is back, from the view in the app or from the system browser', async () => {
    const back = vi.fn();
    const phone = fakePhone('android', { Browser: { open: () => undefined } });
    await openUrl('https://pay.example', back);
    // The plugin is loaded by a dynamic import, so its listener can appear after `openUrl` has
    // resolved.
    await vi.waitFor(() => expect(phone.listening()).toEqual(['browserFinished']));
    phone.tell('browserFinished');
    await vi.waitFor(() => expect(phone.listening()).toEqual([]));
    expect(back).toHaveBeenCalledTimes(1);
    expect(open).not.toHaveBeenCalled();

    // With `Browser.open` rejecting, the `browserFinished` listener is dropped, the page goes to
    // `window.open`, and `resume` tells of the return.
    const noView = () => Promise.reject(new Error('No such view'));
    const old = fakePhone('android', { Browser: { open: noView }, App: {} });
    await openUrl('https://pay.example', back);
    expect(open).toHaveBeenCalledTimes(1);
    await vi.waitFor(() => expect(old.listening()).toEqual(['resume']));
    old.tell('resume');
    await vi.waitFor(() => expect(old.listening()).toEqual([]));
    expect(back).toHaveBeenCalledTimes(2);
  });
});
