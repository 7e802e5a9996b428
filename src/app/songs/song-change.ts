/*
 * Takes a chosen song to an entry of the queue in the way that the entry's kind asks for. Changes
 * and party songs become orders, for which the request and the price are put together here and
 * handed to SongOrders. A transferred place leads straight to the booking page, and the remaining
 * kinds are booked by edition. For China the queue limit is checked here; the international
 * edition leaves that to SongBooking. Without a key or a kind the guest gets an error message and
 * nothing else happens.
 */
import { Injectable, inject } from '@angular/core';
import { songPicture } from '../../environments/environment';
import { answerOf } from '../core/http/backend';
import { Edition } from '../core/edition';
import { Places } from '../core/navigation/places';
import { Dialogs } from '../core/overlays/dialogs';
import { ChinaDataService } from '../core/session/china-data.service';
import { Here } from '../core/session/here';
import { Languages } from '../core/texts/languages';
import { OutletQueue } from '../shared/outlet/outlet-queue';
import { SlotKind, addressOf } from '../shared/outlet/slot-kinds';
import { playerPath } from '../shared/songs/song-path';
import { ChangePrices } from './change-prices';
import { SongBooking } from './song-booking';
import { SongItem } from './song-item';
import { SongOrders } from './song-orders';

/** An entry of the queue, and what a song shall do there. */
export interface ChangePurpose {
  /** Undefined for what this version does not know. */
  kind?: SlotKind;
  /** The entry's key. */
  songid: string;
  location: string;
}

/** What the change-song pages of both editions do with a chosen song. */
@Injectable({ providedIn: 'root' })
export class SongChange {
  private readonly booking = inject(SongBooking);
  private readonly china = inject(ChinaDataService);
  private readonly dialogs = inject(Dialogs);
  private readonly edition = inject(Edition);
  private readonly here = inject(Here);
  private readonly languages = inject(Languages);
  private readonly orders = inject(SongOrders);
  private readonly places = inject(Places);
  private readonly queue = inject(OutletQueue);

  async choose(song: SongItem, purpose: ChangePurpose, prices: ChangePrices): Promise<void> {
    const { kind, songid: key, location } = purpose;
    if (!key || !kind) return this.dialogs.message({ icon: 'error', text: 'swal.Something Went Wrong' });
    if (kind === 'change') await this.change(song, purpose, prices.change);
    else if (kind === 'party') await this.buy(song, purpose, prices.party);
    else if (kind === 'transfer') {
      // By the missing names the backend knows a place that a friend has given.
      const { type } = addressOf(kind, this.edition.name);
      await this.places.open('song-queue2', { songpath: song.path_display, type, key });
    } else if (this.edition.is('china')) await this.bookInChina(song, kind, key);
    else await this.booking.book(song, { kind, key, location });
  }

  /**
   * The song goes out in two forms: the order keeps the library path, while the body carries the
   * player's path, so "/English/Ada-Moon.mp4" is sent as a path that starts with "D:". The names
   * are added for the international edition alone.
   */
  private change(song: SongItem, { songid, location }: ChangePurpose, price?: number): Promise<void> {
    const names = { song_name: song.songName, singer_name: song.singerName };
    return this.orders.place({
      kind: 'change',
      key: songid,
      song: song.path_display,
      price,
      path: '/api/requestChangeSong',
      body: {
        country: this.here.country,
        kcredit: price,
        location,
        song_key: songid,
        song: playerPath(song.path_display),
        ...(this.edition.is('china') ? {} : names),
      },
    });
  }

  /**
   * Here the body names the entry "key", not "song_key", and carries no price; the price reaches
   * SongOrders only beside the body.
   */
  private buy(song: SongItem, { songid, location }: ChangePurpose, price?: number): Promise<void> {
    return this.orders.place({
      kind: 'party',
      key: songid,
      song: song.path_display,
      price,
      path: '/user/purchaseDjSong',
      body: {
        country: this.here.country,
        song: playerPath(song.path_display),
        location,
        key: songid,
        language: this.languages.current(),
      },
    });
  }

  /** There the SVIP level alone says how many songs a guest may have in the queue. */
  private async bookInChina(
    { path_display, thumbnail }: SongItem,
    kind: SlotKind,
    key: string,
  ): Promise<void> {
    const { uid, svip_level } = this.edition.user.value;
    // The level 0 is kept, since only a missing level falls back on the store.
    const level = svip_level ?? this.china.userSVIP.value.svip_level;
    // A level that is not in the table, or has no songLimit, gets Infinity, which no count can
    // reach.
    const limit = this.china.newSvipInfo.value.find((entry) => entry.level === level)?.songLimit ?? Infinity;
    // Nobody is held back by a queue that does not come.
    const queue = await answerOf(this.queue.entries, 1000).catch(() => []);
    // An entry counts for its first performer only, so a guest who is named second is not charged
    // with it. With a songLimit of 3, two songs held let the guest go on and three do not; a limit
    // of 0 refuses even on an empty queue.
    if (queue.filter(({ performers }) => performers[0]?.uid === uid).length >= limit) {
      return this.booking.refuseMore(limit);
    }
    // An empty thumbnail gives way to the default picture, as an empty string means that the song
    // has none of its own.
    await this.places.open('song-queue2', {
      songpath: path_display,
      ...addressOf(kind, 'china'),
      key,
      thumbnail: thumbnail || songPicture,
    });
  }
}
