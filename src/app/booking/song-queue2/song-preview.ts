/*
 * Opens a song's web address in the browser, after looking the address up where the song is given
 * as a path.
 */
import { Injectable, inject } from '@angular/core';
import { Dialogs } from '../../core/overlays/dialogs';
import { SongLinks } from '../../shared/outlet/song-links';
import { openUrl } from '../../device/browser';

/** Lets the guest hear a song. */
@Injectable({ providedIn: 'root' })
export class SongPreview {
  private readonly dialogs = inject(Dialogs);
  private readonly links = inject(SongLinks);

  async open(song: string): Promise<void> {
    const address = /^https?:/.test(song) ? song : await this.linkTo(song);
    if (address) await openUrl(address);
  }

  /**
   * A failed lookup ends as an empty text, so open does nothing, and the loading cover goes either
   * way.
   */
  private linkTo(path: string): Promise<string> {
    const uncover = this.dialogs.load('swal.Loading...');
    return this.links
      .to(path)
      .catch(() => '')
      .finally(uncover);
  }
}
