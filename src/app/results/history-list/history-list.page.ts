/*
 * Lists the songs sung at the guest's outlet during the current business day. The backend's
 * entries pass through soundRecords, then tonight sorts them and makes cards of them, and a tap on
 * a card opens its result. An empty list counts as loaded but still brings up the placeholder,
 * just as a list that is not there yet does.
 */
import { Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe } from '@ngx-translate/core';
import { map } from 'rxjs';
import { Backend } from '../../core/http/backend';
import { loading } from '../../core/http/loading';
import { Places } from '../../core/navigation/places';
import { injectClose } from '../../core/overlays/sheets';
import { soundRecords } from '../../core/records/sound-records';
import { Here } from '../../core/session/here';
import { SongNames } from '../../core/texts/song-names';
import { SongCardList } from '../../shared/songs/song-card-list';
import { SongCard } from '../../shared/songs/song-cards';
import { PageHeader } from '../../ui/page-header';
import { Placeholder } from '../../ui/placeholder';
import { businessDay } from './business-day';
import { TonightCard, tonight } from './tonight';

/** What has been sung at the outlet tonight. */
@Component({
  selector: 'app-history-list',
  imports: [IonContent, PageHeader, Placeholder, SongCardList, TranslatePipe],
  template: `
    <ui-page-header [heading]="'home2.Sung tonight' | translate" (back)="back()" />
    <ion-content>
      <div class="column">
        @if (sung.value(); as cards) {
          <app-song-card-list [leads]="true" [cards]="cards" (open)="checkHis($event)" />
        }
        @if (!sung.value()?.length) {
          <ui-placeholder [state]="sung.state()" nothing="home2.Nobody has sung yet" (again)="sung.again()" />
        }
      </div>
    </ion-content>
  `,
})
export class HistoryListPage {
  private readonly backend = inject(Backend);
  private readonly here = inject(Here);
  private readonly names = inject(SongNames);
  private readonly places = inject(Places);
  protected readonly back = injectClose('tabs/home');

  /**
   * The day is worked out inside the callback, so each run asks for the day of that moment. At one
   * in the morning on 1 March 2024 it sends 20240229, and the songs from before midnight stay on
   * the list.
   */
  protected readonly sung = loading(() =>
    this.backend
      .read<unknown>('/api/branchdailyhistory2', {
        location: this.here.location,
        date: businessDay(new Date()),
      })
      .pipe(map((entries) => tonight(soundRecords(entries), this.names))),
  );

  /**
   * The list component knows its cards only as SongCard. The cast holds because the cards it is
   * given here come from tonight, which sets a uid on each of them; the result page needs it
   * together with the key.
   */
  protected checkHis(card: SongCard): void {
    const { key, uid } = card as TonightCard;
    void this.places.open('history-perform', { key, uid });
  }
}
