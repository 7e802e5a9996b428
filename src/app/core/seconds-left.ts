import { Observable, interval, map, startWith, takeWhile } from 'rxjs';

/** Counts down to 0, from now on. Measured by the clock: timers stand still while the phone sleeps. */
export function secondsLeft(seconds: number): Observable<number> {
  const until = Date.now() + seconds * 1000;
  return interval(1000).pipe(
    map(() => Math.max(0, Math.round((until - Date.now()) / 1000))),
    startWith(seconds),
    takeWhile((left) => left > 0, true),
  );
}
