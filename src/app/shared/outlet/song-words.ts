import { Injectable, inject } from '@angular/core';
import { SongNames } from '../../core/texts/song-names';
import { StageEntry } from './stage-entry';

/** Title and artist of a queued song in the script that the guest reads. */
@Injectable({ providedIn: 'root' })
export class SongWords {
  private readonly names = inject(SongNames);

  title({ songName = '', song }: StageEntry): string {
    return this.names.read(songName) || this.names.title(song) || '-';
  }

  /** Empty for a song without an artist of its own. */
  artist(entry: StageEntry): string {
    const artist = this.names.read(entry.singerName ?? '') || this.names.singer(entry.song);
    return artist === this.title(entry) ? '' : artist;
  }
}
