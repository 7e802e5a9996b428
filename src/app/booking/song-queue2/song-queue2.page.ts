/*
 * Supplies the shared booking page with what this edition does differently: its own desk and
 * themes, the song from the page's inputs, and the bill. Prices, happy hour, unlimited offer,
 * theme and pass are signals or are read inside computed values, so the bill follows when one of
 * them arrives late. Booking goes through queueNow, which stops here when the bill has no song
 * price.
 */
import { Component, computed, inject, input } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { catchError, defer, of } from 'rxjs';
import { loading } from '../../core/http/loading';
import { RealtimeDatabase } from '../../core/realtime/database';
import { dbPath } from '../../core/realtime/database-path';
import { DataService } from '../../core/session/data.service';
import { Here } from '../../core/session/here';
import { SongNames } from '../../core/texts/song-names';
import { PricePair, UnlimitedOffer, unlimitedPrice } from '../../shared/songs/song-price';
import { SongPrices } from '../../shared/songs/song-prices';
import { billOf } from './bill';
import { BookingDesk } from './booking-desk';
import { BookingPage, PartnerChoice } from './booking-page';
import { bookingParts, bookingServices } from './booking-parts';
import { InternationalBookingDesk } from './international-booking-desk';
import { InternationalThemes } from './international-themes';
import { Themes } from './themes';

/** Books a song in the international edition. */
@Component({
  selector: 'app-song-queue2',
  imports: bookingParts,
  templateUrl: './booking-page.html',
  styleUrl: './booking-page.css',
  providers: [
    bookingServices,
    { provide: BookingDesk, useClass: InternationalBookingDesk },
    { provide: Themes, useClass: InternationalThemes },
  ],
})
export class SongQueue2Page extends BookingPage {
  private readonly songNames = inject(SongNames);
  private readonly data = inject(DataService);
  private readonly database = inject(RealtimeDatabase);
  private readonly here = inject(Here);
  private readonly prices = inject(SongPrices);
  /**
   * Read once while the page is built, so the injected field it comes from has to stand above it.
   */
  private readonly location = this.here.location;

  readonly songName = input<string>();
  readonly singerName = input<string>();
  /**
   * Text from the address turned into yes or no: '2' gives true, while '0', a missing value or
   * plain words give false, since NaN is not above 0.
   */
  readonly applyPass = input(false, { transform: (passes?: string) => parseInt(passes ?? '', 10) > 0 });

  private readonly user = this.data.userInfo.signal;
  /**
   * Undefined until the first answer and null after an error; the bill takes both as no happy
   * hour. The defer also turns an error thrown while the path is built into one that catchError
   * handles.
   */
  private readonly happyHour = toSignal(
    defer(() => this.database.value<unknown>(this.here.ofOutlet('happyhour'))).pipe(
      catchError(() => of(null)),
    ),
  );
  /**
   * A failed check ends as null, just like no offer. That matters to isReady, which waits for
   * undefined to go and would otherwise never be satisfied for an outlet without a price. An empty
   * uid is turned into undefined, so no pass is looked up under an empty name.
   */
  private readonly unlimited = loading(
    (uid) => defer(() => this.checkIfUnlimited(uid)).pipe(catchError(() => of(null))),
    computed(() => this.user().uid || undefined),
  );

  protected readonly slot = computed(() => ({
    key: this.key(),
    uid: this.uid(),
    songName: this.songName(),
    singerName: this.singerName(),
  }));
  /**
   * Names given to the page win; an empty or missing one is worked out from the song's path.
   */
  protected readonly chosenSong = computed(() => ({
    path: this.songpath(),
    name: this.songName() || this.songNames.title(this.songpath()),
    singer: this.singerName() || this.songNames.singer(this.songpath()),
  }));
  protected readonly bill = computed(() =>
    billOf({
      pricing: this.prices.of(this.kind(), { unlimited: this.unlimited.value() }),
      happyHour: !!this.happyHour(),
      theme: this.themes.chosen()?.price,
      pass: this.pass() ? 'song' : undefined,
    }),
  );
  /** Without a price too, once all that sets it is there: the outlet may be missing from the price table. */
  protected readonly isReady = computed(
    () =>
      this.bill().song !== undefined ||
      (!!this.data.membershipInfo.signal().length && this.unlimited.value() !== undefined),
  );

  /**
   * The page can be ready without a price, so the guest may get this far and is told why nothing
   * is booked. The test is for undefined, so a price of 0 still books.
   */
  protected override async queueNow(): Promise<void> {
    if (this.bill().song !== undefined) return super.queueNow();
    await this.dialogs.message({ icon: 'error', text: 'song-queue.This outlet has not set a price yet' });
  }

  protected partnerChoice(): PartnerChoice {
    return {
      selected_uid: this.uid() ?? '',
      outletSetting: this.here.outlet() ?? {},
      type: this.kind(),
    };
  }

  /** The price of the day's unlimited pass, if the guest holds one. */
  private async checkIfUnlimited(uid: string): Promise<PricePair | null> {
    // One moment serves both the date key and the price, so the two cannot fall on different days
    // around midnight. It is the device's local time.
    const now = new Date();
    const day = [now.getFullYear(), now.getMonth() + 1, now.getDate()];
    // Months count from 0, hence the 1 added above, and the padding keeps the key at a fixed
    // width: month 3 and day 5 end it with 0305.
    const date = day.map((part) => String(part).padStart(2, '0')).join('');
    const offer = await this.database.get<UnlimitedOffer>(
      dbPath('unlimitedsinging', 'branch', this.location),
    );
    if (!offer) return null;
    // Just the presence of an entry counts, not what is in it. It is not read at all when the
    // outlet has no offer.
    const pass = await this.database.get(dbPath('unlimitedsinging', 'users', date, uid));
    return unlimitedPrice(offer, pass !== null, now);
  }
}
