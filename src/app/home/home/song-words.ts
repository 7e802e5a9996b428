import { Injectable, inject } from '@angular/core';
import { Edition } from '../../core/edition';
import { inScript, scriptFor } from '../../core/helper/chinese-script';
import { StageEntry } from '../../core/outlet/stage-entry';

/** Title and artist of a queued song in the script that the guest reads. */
@Injectable({ providedIn: 'root' })
export class SongWords {
  private readonly helper = inject(Edition).helper;

  title({ songName, song }: StageEntry): string {
    return this.read(songName) || this.helper.filterSongName(song) || '-';
  }

  /** Empty for a song without an artist of its own. */
  artist(entry: StageEntry): string {
    const artist = this.read(entry.singerName) || this.helper.filterSingerName(entry.song);
    return artist === this.title(entry) ? '' : artist;
  }

  private read(text = ''): string {
    return inScript(text, scriptFor(this.helper.lang, localStorage.getItem('k_country')));
  }
}
