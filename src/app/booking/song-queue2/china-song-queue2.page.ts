/*
 * Wires the shared booking page to the China edition: it provides that edition's desk, themes and
 * gem name, and offers itself as the BookingAddress from which the themes read the place type. The
 * online users and the song price are loaded from the backend through one helper. The bill is then
 * computed from the loaded price, the chosen theme and the pass, and follows whenever one of these
 * signals changes.
 */
import { Component, computed, forwardRef, inject, input, signal } from '@angular/core';
import { Backend } from '../../core/http/backend';
import { loading } from '../../core/http/loading';
import { SongNames } from '../../core/texts/song-names';
import { OnlineUserEntry } from '../../core/records/people';
import { gemName } from '../../shared/payments/gems';
import { PricePair } from '../../shared/songs/song-price';
import { SongPrices } from '../../shared/songs/song-prices';
import { billOf } from './bill';
import { BookingDesk } from './booking-desk';
import { BookingPage, PartnerChoice } from './booking-page';
import { bookingParts, bookingServices } from './booking-parts';
import { ChinaBookingDesk } from './china-booking-desk';
import { BookingAddress, ChinaThemes } from './china-themes';
import { Themes } from './themes';

/** Books a song in the China edition, whose backend sets the price: the page only shows it. */
@Component({
  selector: 'app-china-song-queue2',
  imports: bookingParts,
  templateUrl: './booking-page.html',
  styleUrl: './booking-page.css',
  providers: [
    bookingServices,
    { provide: BookingAddress, useExisting: forwardRef(() => ChinaSongQueue2Page) },
    { provide: BookingDesk, useClass: ChinaBookingDesk },
    { provide: gemName, useValue: 'K金币' },
    { provide: Themes, useClass: ChinaThemes },
  ],
})
export class ChinaSongQueue2Page extends BookingPage {
  private readonly backend = inject(Backend);
  private readonly prices = inject(SongPrices);
  private readonly songNames = inject(SongNames);

  /**
   * The value arrives as text, and just the exact word 'true' counts: 'false', 'TRUE' and a
   * missing value all give false.
   */
  readonly applyPass = input(false, { transform: (pass?: string) => pass === 'true' });

  private readonly onlineList = loading(() => this.ask<OnlineUserEntry[]>('/user/getUserInvitationList'));
  private readonly songPrice = loading(() => this.ask<PricePair>('/user/getSongPrice'));

  protected readonly slot = computed(() => ({ key: this.key(), uid: this.uid() }));
  protected readonly chosenSong = computed(() => ({
    path: this.songpath(),
    name: this.songNames.title(this.songpath()),
    singer: this.songNames.singer(this.songpath()),
  }));
  /**
   * Before a theme is chosen its price is undefined. With a pass the bill is told 'all', otherwise
   * undefined.
   */
  protected readonly bill = computed(() =>
    billOf({
      pricing: this.prices.of(this.kind(), { song: this.songPrice.value() }),
      theme: this.themes.chosen()?.price,
      pass: this.pass() ? 'all' : undefined,
    }),
  );
  /** Without a price too, since the backend knows it. */
  protected readonly isReady = signal(true);

  protected partnerChoice(): PartnerChoice {
    // Without a loaded list the page gets an empty one, so it needs no case of its own for that.
    return { onlineUser: this.onlineList.value() ?? [] };
  }

  /**
   * Both lists of options live here, so the two questions above are sent with the same empty
   * parameters and the same demands on the reply.
   */
  private ask<T>(question: string) {
    return this.backend.read<T>(question, {}, { here: true, verdict: 'needed' });
  }
}
