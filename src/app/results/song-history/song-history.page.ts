/*
 * Lists the songs the guest has sung, grouped by day, and opens the result of the one that is
 * tapped. The edition decides once, when the page is created, how the list is filled: the China
 * backend is asked page by page and sends days that are already grouped, while the other one sends
 * flat entries that are grouped here. Both readers produce the same shape of day, so the template
 * needs no distinction. The page can stand alone or inside a modal, which matters when another
 * page is opened from it.
 */
import { DecimalPipe } from '@angular/common';
import { Component, ElementRef, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { mic, star } from 'ionicons/icons';
import { Observable } from 'rxjs';
import { Edition } from '../../core/edition';
import { Backend, Reading } from '../../core/http/backend';
import { pages } from '../../core/http/pages';
import { Places } from '../../core/navigation/places';
import { injectClose } from '../../core/overlays/sheets';
import { soundRecords } from '../../core/records/sound-records';
import { Here } from '../../core/session/here';
import { DayPipe } from '../../core/texts/day';
import { SongNames } from '../../core/texts/song-names';
import { Guest } from '../../core/user/guest';
import { NextPage } from '../../ui/next-page';
import { PageHeader } from '../../ui/page-header';
import { SungSong, chinaSongDays, songDays } from '../song-days';

/** All that the guest has sung, day by day. */
@Component({
  selector: 'app-song-history',
  imports: [DayPipe, DecimalPipe, IonContent, IonIcon, NextPage, PageHeader, TranslatePipe],
  template: `
    <ui-page-header [heading]="'profile2.Song Result' | translate" (back)="close()" />
    <ion-content>
      <div class="column">
        @for (day of days.items(); track $index) {
          <section>
            <h2 class="figures">{{ day.date | day }}</h2>
            @for (song of day.songs; track song.key) {
              <button type="button" (click)="open(song)">
                <span class="sign"
                  ><ion-icon name="mic" [class.recorded]="song.recorded" aria-hidden="true"
                /></span>
                <span class="song">
                  <strong class="two-lines">{{ song.song }}</strong>
                  <span class="second small-text figures">{{ song.time | day: 'clock' }}</span>
                </span>
                <span class="marks figures">
                  <ion-icon name="star" [attr.aria-label]="'tabs.marks' | translate" />{{
                    song.marks | number: '1.0-0'
                  }}
                </span>
              </button>
            }
          </section>
        }
        <ui-next-page nothing="home2.No songs yet" [pages]="days" />
      </div>
    </ion-content>
  `,
  styles: `
    h2 {
      margin-bottom: 4px;
      font-size: 0.9375rem;
      color: var(--text-2);
    }
    button {
      display: flex;
      align-items: center;
      gap: 14px;
      width: 100%;
      min-height: 68px;
      padding-block: 8px;
      text-align: start;
    }
    .sign {
      flex: none;
      display: grid;
      place-items: center;
      width: 44px;
      height: 44px;
      border-radius: var(--corner-s);
      background: var(--raised);
      color: var(--text-3);
    }
    /* There is something to listen to. */
    .recorded {
      color: var(--accent);
    }
    .song {
      flex: 1;
      min-width: 0;
    }
    .marks {
      display: flex;
      align-items: center;
      gap: 5px;
      font-weight: 700;
      color: var(--kpoint);
    }
  `,
})
export class SongHistoryPage {
  private readonly backend = inject(Backend);
  private readonly guest = inject(Guest);
  private readonly here = inject(Here);
  /**
   * Read by the initializer of days further down, so it has to be declared before that field.
   */
  private readonly isChina = inject(Edition).is('china');
  /**
   * Kept to find out, at the time of a tap, whether the page sits inside a modal.
   */
  private readonly host: HTMLElement = inject(ElementRef).nativeElement;
  private readonly names = inject(SongNames);
  private readonly places = inject(Places);
  readonly close = injectClose(inject(Edition).tab('home'));

  /** The international backend sends all of it at once. */
  protected readonly days = this.isChina
    ? pages((page) => this.load(`/user/getPersonalSongHistories?page=${page}`, { verdict: 'needed' }), {
        // The groups are taken over in the order they come. They tell nothing of recordings, so
        // recorded is false for each song and its microphone is not highlighted; a missing total
        // counts as 0 marks.
        read: (days) => chinaSongDays(soundRecords(days), this.names),
      })
    : pages(() => this.load('/api/getPersonalHistory'), {
        size: Infinity,
        // One request brings the whole history, so the page number is ignored, and with a size of
        // Infinity no answer can count as a full page with more to follow.
        read: (songs) => songDays(soundRecords(songs), this.names),
      });

  constructor() {
    addIcons({ mic, star });
  }

  /**
   * The key is that of the result, which together with the guest's uid tells the next page what to
   * show. Songs from the China backend carry no type, so it is undefined for them.
   */
  protected async open({ key, type }: SungSong): Promise<void> {
    // It also has an address, and is a page then.
    if (this.host.closest('ion-modal')) await this.close();
    // Inside a modal this runs only after the closing has finished, so the new page is not opened
    // while the modal is still up.
    await this.places.open('history-perform', { key, uid: this.guest.uid(), type });
  }

  /**
   * Shared by both editions. Without a reading the backend's own default applies, and the country
   * of the current place goes along with each request.
   */
  private load(path: string, reading?: Reading): Observable<unknown[]> {
    return this.backend.read(path, { country: this.here.country }, reading);
  }
}
