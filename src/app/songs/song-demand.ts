import { HttpClient } from '@angular/common/http';
import { Injectable, inject } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import { Edition } from '../core/edition';
import { Dialogs } from '../core/overlays/dialogs';
import { answerOf } from '../core/http/answer-of';
import { ApiReply, accepted } from '../core/http/api-reply';
import { Here } from '../core/session/here';
import { SongItem } from './song-item';

/** The page from which songs are booked. */
export function homeOf(edition: Edition): string {
  return edition.is('china') ? 'china-tabs/china-home' : 'tabs/home';
}

/** Asks the outlet to play songs that guests would like to hear. */
@Injectable({ providedIn: 'root' })
export class SongDemand {
  private readonly http = inject(HttpClient);
  private readonly here = inject(Here);
  private readonly edition = inject(Edition);
  private readonly dialogs = inject(Dialogs);
  private readonly nav = inject(NavController);

  async propose({ path_display }: SongItem, visit: { type: string; userid?: string }): Promise<void> {
    const question = { title: 'swal.Confirmation', text: 'swal.Request this song', icon: 'info' } as const;
    if (!(await this.dialogs.confirm(question))) return;

    const uncover = this.dialogs.load('swal.Please wait');
    const place = this.here.place();
    const demand = this.http.post<ApiReply>(`${this.edition.api}/api/newSongDemand`, {
      song: path_display,
      ...visit,
      ...place,
    });
    const taken = await answerOf(demand)
      .then(accepted, () => false)
      .finally(uncover);
    if (!taken) return this.dialogs.message({ icon: 'error', title: 'swal.Something Went Wrong' });
    await this.nav.navigateRoot(homeOf(this.edition));
    await this.dialogs.message({ icon: 'success', title: 'swal.Your request is submitted successfully' });
  }
}
