import { Injectable, inject } from '@angular/core';
import { Router } from '@angular/router';
import { TranslateService } from '@ngx-translate/core';
import { songPicture } from '../../environments/environment';
import { loggable } from '../core/http/api-reply';
import { Places } from '../core/navigation/places';
import { stillHere } from '../core/navigation/still-here';
import { Dialogs } from '../core/overlays/dialogs';
import { RealtimeDatabase } from '../core/realtime/database';
import { SongQueueItem } from '../core/records/outlet';
import { DataService } from '../core/session/data.service';
import { Here } from '../core/session/here';
import { Microphone } from '../shared/outlet/microphone';
import { SlotKind, addressOf } from '../shared/outlet/slot-kinds';
import { queueLimit, songsInQueue } from './booking-checks';
import { SongItem } from './song-item';
import { songScript } from './song-script';

/** What a guest of the international edition looks for a song for. */
export interface BookingPurpose {
  kind: SlotKind;
  /** The slot to fill. */
  key?: string;
  /** Where the slot is; the outlet where the guest is, if nothing is said. */
  location?: string;
  /** Singing passes to be applied. */
  applyPass?: number;
  /** Who owns the gift slot. */
  uid?: string;
}

/** The way from a chosen song to the booking page of the international edition. */
@Injectable({ providedIn: 'root' })
export class SongBooking {
  private readonly database = inject(RealtimeDatabase);
  private readonly data = inject(DataService);
  private readonly dialogs = inject(Dialogs);
  private readonly here = inject(Here);
  private readonly microphone = inject(Microphone);
  private readonly places = inject(Places);
  private readonly router = inject(Router);
  private readonly translate = inject(TranslateService);
  private readonly script = songScript();

  /** Opens the booking page when the outlet can take a song of the guest now. */
  async book(song: SongItem, purpose: BookingPurpose, limit = this.limit()): Promise<void> {
    const isHere = stillHere(this.router);
    const location = purpose.location || this.here.location;
    try {
      const isOpen = await this.microphone.isOpen(location);
      if (!isHere()) return;
      if (!isOpen) {
        return await this.microphone.tellOff();
      }
      const held = await this.songsHeld(location);
      if (!isHere()) return;
      if (purpose.kind !== 'gift' && held >= limit) return await this.refuseMore(limit);
    } catch (error) {
      console.warn('Nobody says whether a song can be booked.', loggable(error));
      if (!isHere()) return;
      return this.dialogs.message({ icon: 'error', title: 'swal.Error', text: 'swal.An error occurred' });
    }
    const { type, gslot } = addressOf(purpose.kind, 'international');
    await this.places.open('song-queue2', {
      songpath: song.path_display,
      type,
      key: purpose.key,
      thumbnail: song.thumbnail || songPicture,
      songName: this.script(song.songName),
      singerName: this.script(song.singerName),
      applyPass: purpose.applyPass,
      gslot,
      uid: purpose.uid,
    });
  }

  /** How many songs the guest may have in the queue: none until the membership tiers are there. */
  limit(): number {
    return this.data.membershipInfo.value.length ? this.queueLimit() : 0;
  }

  queueLimit(): number {
    return queueLimit({
      outlets: this.data.franchisesInfo.value,
      location: this.here.location,
      svipTable: this.data.svipInfo.value,
      level: this.data.userInfo.value.svip_level,
    });
  }

  private async songsHeld(location: string): Promise<number> {
    const path = this.here.ofCountry('outlets', location, 'SongList');
    const queue = await this.database.getChildren<SongQueueItem>(path);
    return songsInQueue(
      queue.map(({ value }) => value),
      this.data.userInfo.value.uid ?? '',
    );
  }

  refuseMore(queueLimit: number): Promise<void> {
    const title = 'swal.You have reach the limit for song queue';
    const text = this.translate.instant('swal.Queue limit', { queueLimit });
    return this.dialogs.message({ icon: 'error', title, text });
  }
}
