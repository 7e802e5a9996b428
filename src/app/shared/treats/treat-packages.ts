import { Signal, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { map } from 'rxjs';
import { LiveValues } from '../../core/realtime/live-values';
import { soundRecords } from '../../core/records/sound-records';
import { BeerPackage } from './beer-package';

/** What the country offers to treat a room with, the cheapest first; undefined until it is known. */
export function treatPackages(): Signal<BeerPackage[] | undefined> {
  const packages = inject(LiveValues).ofCountry('beerPackage');
  const inOrder = (list: unknown) =>
    soundRecords<BeerPackage>(list, 'amount').toSorted((a, b) => a.amount - b.amount);
  return toSignal(packages.pipe(map(inOrder)));
}
