import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Observable, Subject, debounceTime, filter, merge, share } from 'rxjs';
import { resumed$ } from '../device/app-state';
import { viewClosed$ } from '../device/browser';
import { reconnected$ } from '../device/network';
import { whenInView } from './navigation/when-in-view';

const reopened = new Subject<void>();

/** For a socket that is open anew: nobody has told it what came meanwhile. */
export const socketReopened = (): void => reopened.next();

/** The phone may have slept, or been without a network. */
export const inReachAgain$ = merge(reconnected$, resumed$, viewClosed$).pipe(share());

/**
 * Something may have been missed: whoever keeps a list or a record current asks for it again. Told once for all that
 * happens together, and to nobody while the app is out of sight: coming back tells it anyway.
 */
export const missed$ = merge(reopened, inReachAgain$).pipe(
  debounceTime(1_000),
  filter(() => document.visibilityState !== 'hidden'),
  share(),
);

/** The same for what a page shows: it waits until the guest is back on the page. */
export const missedInView = (): Observable<unknown> => missed$.pipe(whenInView(), takeUntilDestroyed());
