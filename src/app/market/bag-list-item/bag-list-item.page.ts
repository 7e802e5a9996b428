/*
 * Shows one bag entry in full: its picture, level, expiry, formatted description, and how many
 * fragments there are against how many a merge takes. The entry and the answer of canMerge are
 * plain fields set when the page is created, not signals, so the view does not follow later
 * changes to them. That one answer drives both the Merge button and the note above it, so the two
 * cannot disagree.
 */
import { TitleCasePipe } from '@angular/common';
import { Component } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe } from '@ngx-translate/core';
import { injectClose } from '../../core/overlays/sheets';
import { DayPipe } from '../../core/texts/day';
import { FormattedText } from '../../ui/formatted-text';
import { PageHeader } from '../../ui/page-header';
import { EntryPicture } from '../bag-list/entry-picture';
import { canMerge, item } from '../bag-list/samples';

/** One thing of the bag to come. */
@Component({
  selector: 'app-bag-list-item',
  imports: [DayPipe, EntryPicture, FormattedText, IonContent, PageHeader, TitleCasePipe, TranslatePipe],
  template: `
    <ui-page-header [heading]="entry.type | titlecase" (back)="back()" />
    <ion-content>
      <div class="column">
        <app-entry-picture [entry]="entry" />
        <strong class="level">{{ 'bag.Epic Item' | translate }}</strong>
        <p class="second">{{ 'bag.Expires on' | translate }} {{ entry.expiry | day }}</p>
        <ui-formatted-text [html]="entry.description ?? ''" />
        <section>
          <h2>{{ 'bag.Craft Fragments' | translate }}</h2>
          <span class="bar figures"><i></i>{{ entry.quantity }}/{{ entry.quantity_merge }}</span>
        </section>
        <div class="foot">
          @if (!mayMerge) {
            <p class="second small-text">{{ 'bag.Not enough fragments to merge item' | translate }}</p>
          }
          <button type="button" class="spot" [disabled]="!mayMerge">{{ 'bag.Merge' | translate }}</button>
        </div>
      </div>
    </ion-content>
  `,
  styles: `
    app-entry-picture {
      --sign: 5rem;
      align-self: center;
      width: 200px;
    }
    .level {
      align-self: center;
      color: #f2628b;
    }
    section,
    .foot {
      display: grid;
      gap: 10px;
    }
    .foot {
      text-align: center;
    }
    .bar {
      position: relative;
      display: grid;
      place-items: center;
      height: 28px;
      border-radius: 14px;
      overflow: hidden;
      background: var(--raised);
      isolation: isolate;
    }
    i {
      position: absolute;
      z-index: -1;
      inset: 0 80% 0 0;
      background: var(--spotlight);
    }
  `,
})
export class BagListItemPage {
  readonly back = injectClose('bag-list');
  /**
   * This is the shared object from samples, not a copy. Changing a field here would also change
   * what the next opening of the page shows.
   */
  protected readonly entry = item;
  /**
   * The sample has quantity 1 and quantity_merge 100. As 1 >= 100 is false, the button is disabled
   * and the note appears. At exactly 100 of 100 the button would be enabled.
   */
  protected readonly mayMerge = canMerge(item);
}
