import { HttpClient } from '@angular/common/http';
import { Injectable, inject } from '@angular/core';
import { songFileBaseUrl } from '../../../environments/environment';
import { Dialogs } from '../../core/helper/dialogs';
import { answerOf } from '../../core/http/answer-of';
import { openUrl } from '../../device/browser';

/** Lets the guest hear a song. */
@Injectable({ providedIn: 'root' })
export class SongPreview {
  private readonly dialogs = inject(Dialogs);
  private readonly http = inject(HttpClient);

  async open(song: string): Promise<void> {
    const address = /^https?:/.test(song) ? song : await this.linkTo(song);
    if (address) await openUrl(address);
  }

  /** Where the song's file can be heard for a while; the two editions read it from different fields. */
  private async linkTo(path: string): Promise<string | undefined> {
    const uncover = this.dialogs.load('swal.Loading...');
    const url = `${songFileBaseUrl}/getDropboxTemporaryLink`;
    const reply = await answerOf(this.http.post<{ data?: string; link?: string }>(url, { path }))
      .catch(() => undefined)
      .finally(uncover);
    const link = reply?.link ?? reply?.data;
    return link?.replace('/cd/0/get/', '/cd/0/inline/');
  }
}
