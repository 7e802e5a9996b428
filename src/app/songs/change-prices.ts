import { Signal, computed, inject } from '@angular/core';
import { defer, map } from 'rxjs';
import { Edition } from '../core/edition';
import { loading } from '../core/http/loading';
import { RealtimeDatabase } from '../core/realtime/database';
import { ChinaDataService } from '../core/session/china-data.service';
import { Here } from '../core/session/here';

/** In gems, for a song that takes the place of another, and for a party song; undefined while nobody has told them. */
export interface ChangePrices {
  change?: number;
  party?: number;
}

/** What an outlet asks for a song in an entry that is in its queue already. */
export function changePrices(location: Signal<string>): Signal<ChangePrices> {
  if (inject(Edition).is('china')) {
    const settings = inject(ChinaDataService).outletSettings.signal;
    return computed(() => {
      const { change_song: change, djsong: party } = settings().specialSongPrice ?? {};
      return { change, party };
    });
  }
  const database = inject(RealtimeDatabase);
  const here = inject(Here);
  const read = (outlet: string) =>
    defer(() => {
      const record = here.ofCountry('outlets', outlet, 'specialSongPrice');
      return database.get<{ changesong?: number; djsong?: number }>(record);
    }).pipe(map((prices) => ({ change: prices?.changesong, party: prices?.djsong })));
  const prices = loading(
    read,
    computed(() => location() || undefined),
  );
  return computed(() => prices.value() ?? {});
}
