import {
  Observable,
  Subject,
  defer,
  distinctUntilChanged,
  exhaustMap,
  filter,
  finalize,
  fromEvent,
  map,
  merge,
  repeat,
  share,
  skip,
  startWith,
  takeUntil,
  takeWhile,
  tap,
} from 'rxjs';
import { apiBaseUrl, realtimeBaseUrl } from '../../environments/environment';
import { isNative } from './platform';
import { pluginEvents } from './plugin-events';

/** How long a sign of life may take on a crowded network, and how soon the next is asked for. */
const patienceMs = 8_000;
const pauseMs = 3_000;

const ofPhone$ = pluginEvents<{ connected: boolean }>(async (next) => {
  const { Network } = await import('@capacitor/network');
  return Network.addListener('networkStatusChange', next);
}).pipe(map(({ connected }) => connected));

const ofBrowser$ = merge(fromEvent(window, 'online'), fromEvent(window, 'offline')).pipe(
  map(({ type }) => type === 'online'),
);

const told$ = defer(() => (isNative() ? ofPhone$ : ofBrowser$)).pipe(share());

const doubts = new Subject<void>();
let isDead = false;

/** A network can count as connected and carry nothing. It is told as soon as it has no answer, and when it has one again. */
const found$ = doubts.pipe(
  filter(() => navigator.onLine),
  exhaustMap(() =>
    defer(isAnswered).pipe(
      repeat({ delay: pauseMs }),
      takeWhile((isAlive) => !isAlive, true),
      tap((isAlive) => (isDead = !isAlive)),
      startWith(true),
      distinctUntilChanged(),
      skip(1),
      takeUntil(told$),
      finalize(() => (isDead = false)),
    ),
  ),
);

/** Whether there is a connection, told at every change of it. */
export const connection$: Observable<boolean> = merge(told$, found$).pipe(share());

export const reconnected$ = connection$.pipe(filter(Boolean));

export const isConnected = (): boolean => navigator.onLine && !isDead;

/** For whoever waits in vain: looks whether the network still carries anything. */
export const doubtNetwork = (): void => doubts.next();

/** Whatever a host says, it has been reached. One that is down alone says nothing about the network. */
async function isAnswered(): Promise<boolean> {
  const signal = AbortSignal.timeout(patienceMs);
  try {
    const look = (host: string) =>
      fetch(host, { method: 'HEAD', mode: 'no-cors', cache: 'no-store', signal });
    await Promise.any([realtimeBaseUrl, apiBaseUrl].map(look));
    return true;
  } catch {
    return false;
  }
}
