import { Observable, defer, filter, fromEvent, map } from 'rxjs';
import { isNative, onPhone } from './platform';
import { pluginEvents } from './plugin-events';

const load = () => import('@capacitor/app');
const tabHidden$ = fromEvent(document, 'visibilitychange').pipe(
  map(() => document.visibilityState === 'hidden'),
);

/** The app goes to the background; in a browser, its tab is hidden. */
export const paused$: Observable<unknown> = defer(() =>
  isNative()
    ? pluginEvents<void>(async (next) => (await load()).App.addListener('pause', next))
    : tabHidden$.pipe(filter((hidden) => hidden)),
);

/** The app, or its tab, is in front again. */
export const resumed$: Observable<unknown> = defer(() =>
  isNative()
    ? pluginEvents<void>(async (next) => (await load()).App.addListener('resume', next))
    : tabHidden$.pipe(filter((hidden) => !hidden)),
);

/** Puts the app into the background, as Android does where there is no way back. */
export const leaveApp = () => onPhone(async () => (await load()).App.minimizeApp());

/** Ends the app. Only Android lets an app do that. */
export const quitApp = () => onPhone(async () => (await load()).App.exitApp());
