import { inject } from '@angular/core';
import { Edition } from '../../../core/edition';
import { StageEntry } from '../../../shared/outlet/stage-entry';
import { Places } from '../../../core/navigation/places';
import { SlotKind } from './hurdles';

/** To the songs, of which one shall fill the slot or take the place of the song that is queued there. */
export function injectSongSearch() {
  const places = inject(Places);
  const isChina = inject(Edition).is('china');

  return ({ key, location }: StageEntry, purpose: SlotKind | 'change') => {
    if (isChina) return places.open('song-list', { type: purpose, key, location });
    const type = purpose === 'express_pass' ? 'vip' : purpose;
    return places.open('changesong', { type, songid: key, location, foldername: 'DJ REMIX SONG' });
  };
}
