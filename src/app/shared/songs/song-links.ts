import { Injectable, inject } from '@angular/core';
import { songFileBaseUrl } from '../../../environments/environment';
import { Backend } from '../../core/http/backend';

/** Where the songs of the library can be heard for a while. */
@Injectable({ providedIn: 'root' })
export class SongLinks {
  private readonly backend = inject(Backend);

  /** Empty when the song has no address; rejects when there is no answer. */
  async to(path: string): Promise<string> {
    const url = `${songFileBaseUrl}/getDropboxTemporaryLink`;
    // Each edition has it in a field of its own.
    const { data, link } = await this.backend.ask<{ data?: string; link?: string }>(url, { path });
    return (link ?? data ?? '').replace('/cd/0/get/', '/cd/0/inline/');
  }
}
