import { Component, computed, inject, input } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { catchError, defer, filter, of, switchMap, take } from 'rxjs';
import { RealtimeDatabase } from '../../core/realtime/database';
import { dbPath } from '../../core/realtime/database-path';
import { UserInfo } from '../../core/records/user';
import { DataService } from '../../core/session/data.service';
import { storedOutlet } from '../../core/session/here';
import { billOf } from './bill';
import { BookingDesk, Place } from './booking-desk';
import { BookingPage } from './booking-page';
import { bookingParts } from './booking-parts';
import { InternationalDesk } from './international-desk';
import { InternationalThemes } from './international-themes';
import { QueueWatch } from './queue-watch';
import { PricePair, UnlimitedOffer, songPricing, unlimitedPrice } from './song-price';
import { Themes } from './themes';
import { SongNames } from '../../core/texts/song-names';

/** Books a song in the international edition. */
@Component({
  selector: 'app-song-queue2',
  imports: bookingParts,
  templateUrl: './booking-page.html',
  styleUrl: './booking-page.css',
  providers: [
    QueueWatch,
    { provide: BookingDesk, useClass: InternationalDesk },
    { provide: Themes, useClass: InternationalThemes },
  ],
})
export class SongQueue2Page extends BookingPage {
  private readonly songNames = inject(SongNames);
  private readonly data = inject(DataService);
  private readonly database = inject(RealtimeDatabase);
  private readonly location = storedOutlet.read();

  readonly songName = input<string>();
  readonly singerName = input<string>();
  readonly gslot = input(false, { transform: (gslot?: string) => gslot === 'true' });
  readonly applyPass = input(false, { transform: (passes?: string) => parseInt(passes ?? '', 10) > 0 });

  private readonly user = this.data.userInfo.signal;
  private readonly tiers = this.data.membershipInfo.signal;
  private readonly outlets = this.data.franchisesInfo.signal;
  private readonly online = this.data.onlineUserInfo.signal;
  protected readonly expressPasses = this.data.ticketNumber.signal;
  private readonly happyHour = toSignal(
    defer(() => {
      const outlet = dbPath('countries', this.edition.country(), 'outlets', this.location, 'happyhour');
      return this.database.value<unknown>(outlet);
    }).pipe(catchError(() => of(null))),
  );
  private readonly unlimited = toSignal(
    this.data.userInfo.pipe(
      filter(({ uid }) => !!uid),
      take(1),
      switchMap((user) => this.checkIfUnlimited(user)),
      catchError(() => of(null)),
    ),
  );

  protected readonly takesPass = computed(() => !['vip', 'challenge', 'transfer'].includes(this.type()));
  protected readonly place = computed((): Place => {
    const [type, key, gslot, uid] = [this.type(), this.key(), this.gslot(), this.uid()];
    return { type, key, gslot, uid, songName: this.songName(), singerName: this.singerName() };
  });
  protected readonly chosenSong = computed(() => ({
    path: this.songpath(),
    name: this.songName() || this.songNames.title(this.songpath()),
    singer: this.singerName() || this.songNames.singer(this.songpath()),
  }));
  protected readonly bill = computed(() => {
    const situation = {
      ...{ type: this.type(), gslot: this.gslot(), outlet: this.location, user: this.user() },
      ...{ tiers: this.tiers(), settings: this.settings(), expressPasses: this.expressPasses() },
      unlimited: this.unlimited(),
    };
    return billOf({
      pricing: songPricing(situation, Date.now()),
      happyHour: !!this.happyHour(),
      theme: this.themes.chosen()?.price,
      pass: this.pass() ? 'song' : undefined,
    });
  });
  protected readonly isReady = computed(() => this.bill().song !== undefined);

  protected pickerInputs(): object {
    return {
      onlineUser: Object.values(this.online()),
      selected_uid: this.uid() ?? '',
      outletSetting: this.outlets().find(({ id }) => id === this.location) ?? {},
      type: this.type(),
    };
  }

  /** The price of the day's unlimited pass, if the guest holds one. */
  private async checkIfUnlimited({ uid = '' }: UserInfo): Promise<PricePair | null> {
    const now = new Date();
    const day = [now.getFullYear(), now.getMonth() + 1, now.getDate()];
    const date = day.map((part) => String(part).padStart(2, '0')).join('');
    const offer = await this.database.get<UnlimitedOffer>(
      dbPath('unlimitedsinging', 'branch', this.location),
    );
    if (!offer) return null;
    const pass = await this.database.get(dbPath('unlimitedsinging', 'users', date, uid));
    return unlimitedPrice(offer, pass !== null, now);
  }
}
