/*
 * Shows the singer on stage and five stars to tap. The singer's part follows the outlet's queue
 * and appears only for a single with a performer, while the stars are there in any case. A tap
 * writes to one local signal, from which the lit stars and the checked state are drawn; nothing
 * sends it anywhere.
 */
import { Component, inject, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { star } from 'ionicons/icons';
import { Edition } from '../../core/edition';
import { injectClose } from '../../core/overlays/sheets';
import { OutletQueue } from '../../shared/outlet/outlet-queue';
import { SongWords } from '../../shared/outlet/song-words';
import { Beat } from '../../ui/beat';
import { PageHeader } from '../../ui/page-header';
import { Picture } from '../../ui/picture';

/** Stars for whoever sings, from 20 to 100. They stay on this page. */
@Component({
  selector: 'app-rate-modal',
  imports: [Beat, IonContent, IonIcon, PageHeader, Picture, TranslatePipe],
  template: `
    <ui-page-header (back)="close()" />
    <ion-content>
      <div class="column">
        @if (entry(); as entry) {
          @if (entry.card === 'single' && entry.performers[0]; as singer) {
            <ui-picture [src]="singer.picture" [name]="singer.name" />
            <h1>{{ singer.name }} <ui-beat /></h1>
            <p>{{ words.title(entry) }}</p>
            <p class="second">{{ words.artist(entry) }}</p>
          }
        }
        <h2 id="stars">{{ 'rate-modal.Your stars' | translate }}</h2>
        <div class="stars" role="radiogroup" aria-labelledby="stars">
          @for (worth of levels; track worth) {
            <button
              type="button"
              role="radio"
              [class.lit]="worth <= rating()"
              [attr.aria-checked]="worth === rating()"
              [attr.aria-label]="$index + 1"
              (click)="rating.set(worth)"
            >
              <ion-icon name="star" aria-hidden="true" />
            </button>
          }
        </div>
      </div>
    </ion-content>
  `,
  styles: `
    .column {
      align-items: center;
      justify-content: center;
      gap: 8px;
      text-align: center;
    }
    ui-picture {
      --size: 128px;
      margin-bottom: 12px;
      box-shadow: 0 0 0 4px var(--accent);
    }
    h1 {
      display: flex;
      align-items: center;
      gap: 10px;
    }
    h2 {
      margin-top: 28px;
    }
    .stars {
      display: flex;
    }
    .stars button {
      width: 56px;
      height: 56px;
      font-size: 2.25rem;
      color: var(--line);
      transition: color var(--quick);
    }
    .stars .lit {
      color: var(--kpoint);
    }
  `,
})
export class RateModalPage {
  protected readonly words = inject(SongWords);
  /**
   * Undefined until the queue gives its first entry; the template then leaves the singer out. When
   * the entry changes while the page is open, the name and song change but the rating stays.
   */
  protected readonly entry = toSignal(inject(OutletQueue).onStage);
  protected readonly close = injectClose(inject(Edition).tab('home'));
  /**
   * What each star is worth, from left to right. A tap on the third sets 60: the stars worth 20,
   * 40 and 60 light up, but only the third counts as checked, as a radio group allows one choice.
   * Its label says 3, from the index, and not 60.
   */
  protected readonly levels = [20, 40, 60, 80, 100];
  /**
   * Zero lies below the lowest level, so at first no star is lit or checked. No button sets it
   * back to zero.
   */
  protected readonly rating = signal(0);

  constructor() {
    addIcons({ star });
  }
}
