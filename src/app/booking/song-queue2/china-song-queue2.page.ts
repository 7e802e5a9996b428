import { HttpClient } from '@angular/common/http';
import { Component, OnInit, computed, inject, input, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { filter, switchMap, take } from 'rxjs';
import { acceptedData } from '../../core/http/accepted-data';
import { ApiReply } from '../../core/http/api-reply';
import { ChinaDataService } from '../../core/session/china-data.service';
import { Here } from '../../core/session/here';
import { billOf } from './bill';
import { BookingDesk, Partner, Place } from './booking-desk';
import { BookingPage } from './booking-page';
import { bookingParts } from './booking-parts';
import { ChinaDesk } from './china-desk';
import { ChinaThemes } from './china-themes';
import { QueueWatch } from './queue-watch';
import { PricePair, chinaPricing } from './song-price';
import { Themes } from './themes';
import { SongNames } from '../../core/texts/song-names';

/** Books a song in the China edition, whose backend sets the price: the page only shows it. */
@Component({
  selector: 'app-china-song-queue2',
  imports: bookingParts,
  templateUrl: './booking-page.html',
  styleUrl: './booking-page.css',
  providers: [
    QueueWatch,
    { provide: BookingDesk, useClass: ChinaDesk },
    { provide: Themes, useClass: ChinaThemes },
  ],
})
export class ChinaSongQueue2Page extends BookingPage implements OnInit {
  private readonly songNames = inject(SongNames);
  private readonly here = inject(Here);
  private readonly data = inject(ChinaDataService);
  private readonly http = inject(HttpClient);
  private readonly outlet = this.here.place();

  readonly applyPass = input(false, { transform: (pass?: string) => pass === 'true' });

  protected readonly expressPasses = this.data.expressPass.signal;
  private readonly outletSettings = this.data.outletSettings.signal;
  private readonly onlineList = signal<Partner[]>([]);
  private readonly songPrice = toSignal(
    this.data.newUserInfo.pipe(
      filter(({ uid }) => !!uid),
      take(1),
      switchMap(() => this.ask<PricePair>('getSongPrice')),
    ),
  );

  protected readonly takesPass = computed(() => this.type() === 'sing');
  protected readonly place = computed((): Place => {
    return { type: this.type(), key: this.key(), uid: this.uid(), gslot: this.type() === 'gslot' };
  });
  protected readonly chosenSong = computed(() => ({
    path: this.songpath(),
    name: this.songNames.title(this.songpath()),
    singer: this.songNames.singer(this.songpath()),
  }));
  protected readonly bill = computed(() =>
    billOf({
      pricing: chinaPricing(
        this.type(),
        this.songPrice(),
        this.outletSettings().specialSongPrice,
        this.expressPasses(),
      ),
      theme: this.themes.chosen()?.price,
      pass: this.pass() ? 'all' : undefined,
    }),
  );
  /** Without a price too, since the backend knows it. */
  protected readonly isReady = signal(true);

  override ngOnInit(): void {
    super.ngOnInit();
    this.ask<Partner[]>('getUserInvitationList').subscribe((people) => this.onlineList.set(people));
  }

  protected pickerInputs(): object {
    return { onlineUser: this.onlineList() };
  }

  private ask<T>(question: string) {
    return this.http
      .post<ApiReply<T>>(`${this.edition.api}/user/${question}`, this.outlet)
      .pipe(acceptedData());
  }
}
