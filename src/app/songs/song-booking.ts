import { HttpClient } from '@angular/common/http';
import { Injectable, inject } from '@angular/core';
import { Router } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { TranslateService } from '@ngx-translate/core';
import { apiBaseUrl, songPicture } from '../../environments/environment';
import { Edition } from '../core/edition';
import { Dialogs } from '../core/overlays/dialogs';
import { answerOf } from '../core/http/answer-of';
import { ApiReply } from '../core/http/api-reply';
import { RealtimeDatabase } from '../core/realtime/database';
import { dbPath } from '../core/realtime/database-path';
import { SongQueueItem } from '../core/records/outlet';
import { routeUrl } from '../core/navigation/route-url';
import { DataService } from '../core/session/data.service';
import { stillHere } from '../core/navigation/still-here';
import { storedOutlet } from '../core/session/here';
import { queueLimit, songsInQueue } from './booking-checks';
import { SongItem } from './song-item';
import { songScript } from './song-script';

/** What a guest of the international edition looks for a song for. */
export interface Visit {
  type: string;
  /** Singing passes to be applied. */
  applyPass: number;
  gslot: boolean;
  /** Who owns the gift slot. */
  uid: string;
}

/** The way from a chosen song to the booking page of the international edition. */
@Injectable({ providedIn: 'root' })
export class SongBooking {
  private readonly http = inject(HttpClient);
  private readonly edition = inject(Edition);
  private readonly database = inject(RealtimeDatabase);
  private readonly data = inject(DataService);
  private readonly dialogs = inject(Dialogs);
  private readonly nav = inject(NavController);
  private readonly router = inject(Router);
  private readonly translate = inject(TranslateService);
  private readonly script = songScript();

  /** Opens the booking page when the outlet can take a song of the guest now. Rejects when that stays unknown. */
  async book(song: SongItem, visit: Visit, limit: number): Promise<void> {
    const isHere = stillHere(this.router);
    const isOpen = await this.isMicOpen();
    if (!isHere()) return;
    if (!isOpen) {
      return this.dialogs.message({ icon: 'warning', title: 'OffMic.Off Mic', text: 'OffMic.T1' });
    }
    const held = await this.songsHeld();
    if (!isHere()) return;
    if (!visit.gslot && held >= limit) return this.refuseMore(limit);

    const names = { songName: this.script(song.songName), singerName: this.script(song.singerName) };
    const { type, applyPass, gslot, uid } = visit;
    const thumbnail = song.thumbnail || songPicture;
    const query = { songpath: song.path_display, type, thumbnail, ...names, applyPass, gslot, uid };
    await this.nav.navigateForward(routeUrl('song-queue2', query));
  }

  /** How many songs the guest may have in the queue of this outlet. */
  queueLimit(): number {
    return queueLimit({
      outlets: this.data.franchisesInfo.value,
      location: this.location,
      svipTable: this.data.svipInfo.value,
      level: this.data.userInfo.value.svip_level,
    });
  }

  private async isMicOpen(): Promise<boolean> {
    const place = { country: this.edition.country(), location: this.location };
    const check = this.http.post<ApiReply<{ open?: boolean }>>(`${apiBaseUrl}/user/checkMic`, place);
    return (await answerOf(check)).data?.open === true;
  }

  private async songsHeld(): Promise<number> {
    const path = dbPath('countries', this.edition.country(), 'outlets', this.location, 'SongList');
    const queue = await answerOf(this.database.getChildren<SongQueueItem>(path));
    return songsInQueue(
      queue.map(({ value }) => value),
      this.data.userInfo.value.uid ?? '',
    );
  }

  private refuseMore(queueLimit: number): Promise<void> {
    const [title, text] = ['swal.You have reach the limit for song queue', 'swal.Queue limit'].map(
      (key): string => this.translate.instant(key, { queueLimit }),
    );
    return this.dialogs.message({ icon: 'error', title, text });
  }

  private get location(): string {
    return storedOutlet.read();
  }
}
