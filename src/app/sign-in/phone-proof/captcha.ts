import { captchaScriptUrl, captchaSiteKey } from '../../../environments/environment';
import { getLanguageCode } from '../../core/http/signature';
import { loadScript } from '../../core/load-script';
import { storedLanguage } from '../../core/texts/stored-language';

/** What the provider's script puts on the window, as far as it is used here. */
interface CaptchaWidget {
  render(host: HTMLElement, options: Record<string, unknown>): string;
  execute(id: string): void;
  remove(id: string): void;
}

declare global {
  interface Window {
    hcaptcha?: CaptchaWidget;
  }
}

/** A challenge that gave no token: the guest closed it, let it run out, or it could not be shown. */
export class CaptchaUnsolved extends Error {
  constructor(readonly reason: 'closed' | 'expired' | 'failed') {
    super(`captcha ${reason}`);
  }
}

let clearLast = () => {};

/**
 * Has the provider decide that a person is here, which most guests do not notice, and resolves with the token
 * that says so. `lapsed` is called when the token is no longer good.
 */
export async function solveCaptcha(lapsed: () => void): Promise<string> {
  const widget = await loadWidget();
  clearLast();
  const host = document.body.appendChild(document.createElement('div'));
  return new Promise((solved, unsolved) => {
    const end = (reason: CaptchaUnsolved['reason']) => () => unsolved(new CaptchaUnsolved(reason));
    const id = widget.render(host, {
      sitekey: captchaSiteKey,
      size: 'invisible',
      theme: 'dark',
      hl: getLanguageCode(storedLanguage.read())?.replace('_', '-'),
      callback: solved,
      'expired-callback': lapsed,
      'chalexpired-callback': end('expired'),
      'close-callback': end('closed'),
      'error-callback': end('failed'),
    });
    clearLast = () => {
      widget.remove(id);
      host.remove();
    };
    widget.execute(id);
  });
}

async function loadWidget(): Promise<CaptchaWidget> {
  if (!window.hcaptcha) await loadScript(captchaScriptUrl).catch(() => undefined);
  if (!window.hcaptcha) throw new CaptchaUnsolved('failed');
  return window.hcaptcha;
}
