import { Signal, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { map } from 'rxjs';
import { LiveValues } from '../../core/realtime/live-values';
import { BeerPackage } from './beer-package';

/** What the country offers to treat a room with, the cheapest first; undefined until it is known. */
export function treatPackages(): Signal<BeerPackage[] | undefined> {
  const records = inject(LiveValues).ofCountry<Record<string, BeerPackage>>('beerPackage');
  const inOrder = map((packages: Record<string, BeerPackage> | null) =>
    Object.values(packages ?? {}).toSorted((a, b) => a.amount - b.amount),
  );
  return toSignal(records.pipe(inOrder));
}
