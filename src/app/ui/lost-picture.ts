import { DestroyRef, Signal, inject, linkedSignal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { take } from 'rxjs';
import { reconnected$ } from '../device/network';

/** Whether a picture could not load. Only such a one listens for the network, and is tried again when that is back. */
export function lostPicture(source: Signal<unknown>): { isLost: Signal<boolean>; note(): void } {
  const destroyRef = inject(DestroyRef);
  const isLost = linkedSignal({ source, computation: () => false });
  const note = () => {
    isLost.set(true);
    reconnected$.pipe(take(1), takeUntilDestroyed(destroyRef)).subscribe(() => isLost.set(false));
  };
  return { isLost: isLost.asReadonly(), note };
}
