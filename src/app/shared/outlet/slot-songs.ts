import { Injectable, inject } from '@angular/core';
import { Edition } from '../../core/edition';
import { Places } from '../../core/navigation/places';
import { SlotKind, addressOf } from './slot-kinds';
import { StageEntry } from './stage-entry';
import { partyFolder } from '../songs/party-folder';

/** The way to the songs, of which one shall fill a slot or take the place of the song that is queued there. */
@Injectable({ providedIn: 'root' })
export class SlotSongs {
  private readonly edition = inject(Edition);
  private readonly places = inject(Places);

  open(kind: SlotKind, { key, location }: Pick<StageEntry, 'key' | 'location'>): Promise<boolean> {
    const purpose = addressOf(kind, this.edition.name);
    if (this.edition.is('china')) return this.places.open('song-list', { ...purpose, key, location });
    return this.places.open('changesong', {
      ...purpose,
      songid: key,
      location,
      foldername: partyFolder,
    });
  }
}
