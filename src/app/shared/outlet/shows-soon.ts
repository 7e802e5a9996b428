import { Observable, filter, firstValueFrom, takeUntil, timer } from 'rxjs';
import { isConnected } from '../../device/network';

/** How long a change whose answer was lost gets to show. */
const patienceMs = 2500;

/**
 * Whether such a change shows, now or soon: what has been done must not be asked for again. Without a network nothing
 * new comes, and the guest hears so at once.
 */
export function showsSoon(isShown: Observable<boolean>): Promise<boolean> {
  const isOver = timer(isConnected() ? patienceMs : 0);
  return firstValueFrom(isShown.pipe(filter(Boolean), takeUntil(isOver)), { defaultValue: false });
}
