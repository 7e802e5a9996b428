import { Observable, defer, fromEvent, map, merge } from 'rxjs';
import { isNative } from './platform';
import { pluginEvents } from './plugin-events';

const ofPhone$ = pluginEvents<{ connected: boolean }>(async (next) => {
  const { Network } = await import('@capacitor/network');
  return Network.addListener('networkStatusChange', next);
}).pipe(map(({ connected }) => connected));

const ofBrowser$ = merge(fromEvent(window, 'online'), fromEvent(window, 'offline')).pipe(
  map(({ type }) => type === 'online'),
);

/** Whether there is a connection, told at every change of it. */
export const connection$: Observable<boolean> = defer(() => (isNative() ? ofPhone$ : ofBrowser$));
