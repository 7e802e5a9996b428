import { Observable, filter, firstValueFrom, takeUntil, timer } from 'rxjs';

/** How long the queue gets to show a change whose answer was lost. */
const patienceMs = 2500;

/** Whether the queue shows such a change, now or soon: what has been done must not be asked for again. */
export function showsSoon(isShown: Observable<boolean>): Promise<boolean> {
  return firstValueFrom(isShown.pipe(filter(Boolean), takeUntil(timer(patienceMs))), { defaultValue: false });
}
