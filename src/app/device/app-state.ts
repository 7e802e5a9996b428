import { filter, fromEvent, map, share } from 'rxjs';

const hidden$ = fromEvent(document, 'visibilitychange').pipe(
  map(() => document.visibilityState === 'hidden'),
  share(),
);

/** The app goes to the background. */
export const paused$ = hidden$.pipe(filter((hidden) => hidden));
/** The app is in front again. */
export const resumed$ = hidden$.pipe(filter((hidden) => !hidden));
