/*
 * Sends a guest's proposal for a song to the outlet once the guest has confirmed it. Declining
 * ends it without a request, and a failure ends it with the reason in a dialog. On success the
 * guest is led home first, and the notice follows there.
 */
import { Injectable, inject } from '@angular/core';
import { Backend, reasonOf } from '../core/http/backend';
import { Places } from '../core/navigation/places';
import { Dialogs } from '../core/overlays/dialogs';
import { SongItem } from './song-item';

/** Asks the outlet to play songs that guests would like to hear. */
@Injectable({ providedIn: 'root' })
export class SongDemand {
  private readonly backend = inject(Backend);
  private readonly dialogs = inject(Dialogs);
  private readonly places = inject(Places);

  async propose({ path_display: song }: SongItem, purpose: { type: string; userid?: string }): Promise<void> {
    const question = { title: 'swal.Confirmation', text: 'swal.Request this song', yes: 'song-list.Request' };
    if (!(await this.dialogs.confirm({ icon: 'info', ...question }))) return;

    const body = { song, ...purpose };
    const outcome = await this.backend.send('/api/newSongDemand', body, { here: true, cover: true });
    // A lost answer is treated like a refusal: the guest stays on the page and may try again.
    if (outcome.is !== 'accepted') return this.dialogs.message({ icon: 'error', title: reasonOf(outcome) });
    await this.places.goHome();
    this.dialogs.done('swal.Your request is submitted successfully');
  }
}
