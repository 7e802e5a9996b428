/*
 * Sends a chosen song down one of two ways, depending on what the guest wants it for. Replacing a
 * queued song and buying a DJ song become orders with a price, a path and a body, which the order
 * service carries out. Other known kinds first ask the backend about the microphone and then open
 * the booking page, so nothing is booked here yet. Prices are read from the outlet's settings at
 * the moment of choosing.
 */
import { Injectable, inject } from '@angular/core';
import { Router } from '@angular/router';
import { songPicture } from '../../environments/environment';
import { Backend } from '../core/http/backend';
import { Places } from '../core/navigation/places';
import { stillHere } from '../core/navigation/still-here';
import { Dialogs } from '../core/overlays/dialogs';
import { ChinaDataService } from '../core/session/china-data.service';
import { Here } from '../core/session/here';
import { Languages } from '../core/texts/languages';
import { SlotKind, addressOf } from '../shared/outlet/slot-kinds';
import { MicCheck, mayBook } from './booking-checks';
import { SongItem } from './song-item';
import { SongOrders } from './song-orders';

/** What a guest of the China edition looks for a song for. */
export interface ChinaPurpose {
  /** Undefined for what this version does not know: nothing is booked for it. */
  kind?: SlotKind;
  /** The queue entry that the song is for. */
  key: string;
  /** Who owns the gift slot. */
  uid: string;
  applyPass?: boolean;
}

/** What the China edition does with a chosen song: book it, or put it into an entry that is in the queue. */
@Injectable({ providedIn: 'root' })
export class ChinaSongBooking {
  private readonly backend = inject(Backend);
  private readonly data = inject(ChinaDataService);
  private readonly dialogs = inject(Dialogs);
  private readonly here = inject(Here);
  private readonly languages = inject(Languages);
  private readonly orders = inject(SongOrders);
  private readonly places = inject(Places);
  private readonly router = inject(Router);

  /**
   * The two kinds that concern a queued entry must be sorted out first, as the last branch would
   * treat them as new bookings. They need just the key; the owner and the pass matter only for the
   * booking page.
   */
  choose(song: SongItem, purpose: ChinaPurpose): Promise<void> {
    const { kind } = purpose;
    if (kind === 'change') return this.changeSong(song, purpose.key);
    if (kind === 'party') return this.grabDJSong(song, purpose.key);
    return kind
      ? this.book(song, kind, purpose)
      : this.dialogs.message({ icon: 'error', text: 'swal.Something Went Wrong' });
  }

  private async book(
    { path_display, thumbnail }: SongItem,
    kind: SlotKind,
    purpose: ChinaPurpose,
  ): Promise<void> {
    // Taken before the request, because it is asked after the reply: a guest who has moved on gets
    // neither a message nor a new page.
    const isHere = stillHere(this.router);
    // A failed request becomes undefined, which keeps it apart from a refusal. It stops gift slots
    // too, since nobody has said whether the microphone is open.
    const check = await this.backend
      .ask<MicCheck>('/user/checkMic', {}, { here: true })
      .catch(() => undefined);
    if (!isHere()) return;
    if (!check) return this.dialogs.message({ icon: 'error', text: 'swal.Something Went Wrong' });
    const { key, applyPass, uid } = purpose;
    // An answer of "busy" stops a song but lets a gift slot through; "micclose" stops both.
    if (!mayBook(check, kind)) {
      const { title, description } = check.data ?? {};
      return this.dialogs.message({ icon: 'warning', title, text: description });
    }
    // The thumbnail may be an empty string, and then the standard picture takes its place.
    await this.places.open('song-queue2', {
      songpath: path_display,
      ...addressOf(kind, 'china'),
      thumbnail: thumbnail || songPicture,
      key,
      applyPass,
      uid,
    });
  }

  /**
   * The song and key appear twice on purpose: in the body for the backend, and beside it for the
   * order itself, which can then find the song in the queue after a lost reply.
   */
  private changeSong({ path_display: song }: SongItem, key: string): Promise<void> {
    return this.orders.place({
      kind: 'change',
      key,
      song,
      price: this.prices().change_song,
      path: '/user/updateSong',
      body: { ...this.here.place(), key, song },
    });
  }

  private grabDJSong({ path_display: song }: SongItem, key: string): Promise<void> {
    const language = this.languages.current();
    return this.orders.place({
      kind: 'party',
      key,
      song,
      price: this.prices().djsong,
      path: '/user/grabSong',
      body: { ...this.here.place(), key, song, slot: 'single', type: 'djsong', language },
    });
  }

  /**
   * Without settings for special songs this is an empty object, so the price is undefined rather
   * than an error. For a DJ song that means neither a confirmation nor a request.
   */
  private prices() {
    return this.data.outletSettings.value.specialSongPrice ?? {};
  }
}
