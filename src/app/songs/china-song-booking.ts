import { HttpClient } from '@angular/common/http';
import { Injectable, inject } from '@angular/core';
import { Router } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { TranslateService } from '@ngx-translate/core';
import { map } from 'rxjs';
import { chinaApiBaseUrl, songPicture } from '../../environments/environment';
import { Dialogs } from '../core/overlays/dialogs';
import { answerOf } from '../core/http/answer-of';
import { ApiReply, accepted } from '../core/http/api-reply';
import { isOn } from '../core/is-on';
import { Here } from '../core/session/here';
import { showsSoon } from '../shared/outlet/shows-soon';
import { routeUrl } from '../core/navigation/route-url';
import { SpecialSongPrice } from '../core/records/outlet';
import { ChinaDataService } from '../core/session/china-data.service';
import { sameId } from '../core/session/session-store';
import { stillHere } from '../core/navigation/still-here';
import { MicCheck, mayBook } from './booking-checks';
import { SongItem } from './song-item';

const home = 'china-tabs/china-home';
const shop = 'china-package2';

/** What a guest of the China edition looks for a song for. */
export interface ChinaVisit {
  /** "sing", "gslot", "express_pass", "challenge", "djsong" or "change". */
  type: string;
  /** The queue entry that the song is for. */
  key: string;
  /** Who owns the gift slot. */
  uid: string;
  applyPass?: boolean;
}

/** What choosing a song does, as a translation key. */
export function actionOf(type: string): string {
  return { change: 'song-list.Change', djsong: 'song-list.Buy' }[type] ?? 'song-list.Sing';
}

/** A song for an entry that is in the queue. */
interface SongForEntry {
  key: string;
  song: string;
}

interface EntryReply extends ApiReply {
  /** The price, which `message` may name. */
  amount?: number;
  back?: unknown;
  nomoney?: unknown;
}

/** What the China edition does with a chosen song: book it, or put it into an entry that is in the queue. */
@Injectable({ providedIn: 'root' })
export class ChinaSongBooking {
  private readonly http = inject(HttpClient);
  private readonly here = inject(Here);
  private readonly data = inject(ChinaDataService);
  private readonly dialogs = inject(Dialogs);
  private readonly nav = inject(NavController);
  private readonly router = inject(Router);
  private readonly translate = inject(TranslateService);

  /** Rejects when the outlet does not say whether songs may be booked. */
  async choose(song: SongItem, visit: ChinaVisit): Promise<void> {
    if (visit.type === 'change') await this.changeSong(song, visit.key);
    else if (visit.type === 'djsong') await this.grabDJSong(song, visit.key);
    else await this.book(song, visit);
  }

  private async book({ path_display, thumbnail }: SongItem, visit: ChinaVisit): Promise<void> {
    const isHere = stillHere(this.router);
    const check = await this.post<MicCheck>('checkMic', {});
    if (!isHere()) return;
    if (!mayBook(check, visit.type)) {
      const { title, description } = check.data ?? {};
      return this.dialogs.message({ icon: 'warning', title, text: description });
    }
    const { type, key, applyPass, uid } = visit;
    const query = { songpath: path_display, type, thumbnail: thumbnail || songPicture, key, applyPass, uid };
    await this.nav.navigateForward(routeUrl('china-song-queue2', query));
  }

  private async changeSong({ path_display }: SongItem, key: string): Promise<void> {
    if (!(await this.agreesTo('change_song', 'swal.K Gem to change song', 'info'))) return;
    const reply = await this.send('updateSong', { key, song: path_display });
    if (!reply) return this.dialogs.message({ icon: 'error', title: 'swal.Something Went Wrong' });
    if (reply.success === true) {
      return this.goHome(() => void this.dialogs.message({ title: 'swal.Song changed successfully' }));
    }
    void this.dialogs.message({ title: 'swal.Not enough K Gem' });
    await this.nav.navigateForward(shop);
  }

  private async grabDJSong({ path_display }: SongItem, key: string): Promise<void> {
    if (!(await this.agreesTo('djsong', 'swal.K Gem to purchase this DJ song', 'warning'))) return;
    const language = localStorage.getItem('language') || 'English';
    const booking = { song: path_display, slot: 'single', type: 'djsong', language, key };
    const reply = await this.send('grabSong', booking);
    const tell = (icon: 'success' | 'error', title?: string) =>
      void this.dialogs.message({ icon, title, lasts: 3000 });
    if (!reply) return tell('error', 'swal.Something Went Wrong');
    if (accepted(reply)) return this.goHome(() => tell('success', 'swal.Youve joined the queue'));
    const { message = 'swal.Something Went Wrong', amount } = reply;
    tell('error', this.translate.instant(message, { amount }));
    if (isOn(reply.back)) await this.nav.navigateRoot(home);
    if (isOn(reply.nomoney)) await this.nav.navigateForward(shop);
  }

  /** Names the price first; without one there is nothing to be had. */
  private async agreesTo(
    price: keyof SpecialSongPrice,
    purpose: string,
    icon: 'info' | 'warning',
  ): Promise<boolean> {
    const amount = this.data.outletSettings.value.specialSongPrice?.[price];
    if (amount === undefined) return false;
    const kgem = this.data.countrySettings.value.currency?.kgem ?? 'K GEM';
    const text = [
      this.translate.instant('swal.You will need to spend'),
      amount,
      this.translate.instant(purpose, { kgem }),
    ];
    return this.dialogs.confirm({ title: 'swal.Confirmation', text: text.join(''), icon });
  }

  /**
   * Covers the screen until the answer is there; undefined when none came. The queue tells of a song whose answer
   * was lost, now or the last time, so that nobody pays twice.
   */
  private async send(request: string, wanted: SongForEntry): Promise<EntryReply | undefined> {
    const uncover = this.dialogs.load('swal.Please wait');
    try {
      if (this.isQueued(wanted)) return { success: true };
      return await this.post<EntryReply>(request, wanted);
    } catch {
      const hasArrived = await showsSoon(this.data.currentSongList.pipe(map(() => this.isQueued(wanted))));
      return hasArrived ? { success: true } : undefined;
    } finally {
      uncover();
    }
  }

  private isQueued({ key, song }: SongForEntry): boolean {
    const queue = this.data.currentSongList.value;
    return queue.some((entry) => sameId(entry.key, key) && entry.song?.endsWith(song));
  }

  private post<T>(request: string, body: object): Promise<T> {
    const place = this.here.place();
    return answerOf(this.http.post<T>(`${chinaApiBaseUrl}/user/${request}`, { ...place, ...body }));
  }

  private async goHome(then: () => void): Promise<void> {
    await this.nav.navigateRoot(home);
    setTimeout(then, 500);
  }
}
