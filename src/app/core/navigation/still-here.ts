import { DestroyRef, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import { asapScheduler, filter, firstValueFrom, observeOn, startWith, take } from 'rxjs';
import { pastEntrance } from './past-entrance';

/** Notes the page of now, and tells later whether the guest is on it yet: whoever has gone elsewhere is left in peace. */
export function stillHere(router: Router): () => boolean {
  const page = router.url;
  return () => router.url === page;
}

/** Resolves once no page is on its way: at once, most of the time. */
export async function arrived({ events, currentNavigation }: Router): Promise<void> {
  const moves$ = events.pipe(startWith(null), observeOn(asapScheduler));
  await firstValueFrom(moves$.pipe(filter(() => !currentNavigation())));
}

/**
 * For a page that closes itself, or leads on, after an answer: something else may lie on top by then. It is done once the
 * guest stands on the page.
 */
export function injectOnceHere(): (act: () => unknown) => void {
  const destroyRef = inject(DestroyRef);
  const router = inject(Router);
  // Without the query: the same page can be shown for something else by then.
  const [page] = router.url.split('?');
  return (act) =>
    pastEntrance(router)
      .pipe(
        filter((path) => path === page),
        take(1),
        takeUntilDestroyed(destroyRef),
      )
      .subscribe(() => void act());
}
