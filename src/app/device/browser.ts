import { EMPTY, defer, take } from 'rxjs';
import { resumed$ } from './app-state';
import { isNative } from './platform';
import { pluginEvents } from './plugin-events';

/** So long a page takes to lie over the app. */
const openingMs = 500;

const finished$ = pluginEvents<void>(async (next) => {
  const { Browser } = await import('@capacitor/browser');
  return Browser.addListener('browserFinished', next);
});

/** The guest has closed a web page that lay over the app. */
export const viewClosed$ = defer(() => (isNative() ? finished$ : EMPTY));

/**
 * Shows a web page over the app, or in the system browser where the phone has no such view.
 * `whenBack` runs once, when the guest has closed the page or come back to the app.
 * Resolves when the app is out of reach: one more quick tap on what opened the page would open another.
 */
export async function openUrl(address: string, whenBack: () => void = () => undefined): Promise<void> {
  const url = webAddress(address);
  if (isNative()) {
    const { Browser } = await import('@capacitor/browser');
    const closed = viewClosed$.pipe(take(1)).subscribe(whenBack);
    const shown = await Browser.open({ url }).then(
      () => true,
      () => false,
    );
    if (shown) return isOver();
    closed.unsubscribe();
  }
  openSystemBrowser(url);
  resumed$.pipe(take(1)).subscribe(whenBack);
  await isOver();
}

const isOver = () => new Promise<void>((resolve) => setTimeout(resolve, openingMs));

export function openSystemBrowser(address: string): void {
  const page = window.open(webAddress(address), '_blank');
  if (page) page.opener = null;
  else if (!isNative()) throw new Error('The browser allows no new window.');
}

/** Addresses come from servers and other guests: one that is a script must not run. */
function webAddress(address: string): string {
  if (!/^https?:\/\//i.test(address)) throw new Error('Not a web address.');
  return address;
}
