/*
 * Shows the bag in two tabs, what is active and what is past. Active entries are sorted into one
 * shelf per section when the page is created, while past ones form a plain list. The tab signal is
 * bound both ways to the segment and decides which of the two is rendered. A tap on an active
 * entry goes through open, which chooses the detail page; past entries have no button.
 */
import { Component, inject, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe } from '@ngx-translate/core';
import { Places } from '../../core/navigation/places';
import { injectClose } from '../../core/overlays/sheets';
import { DayPipe } from '../../core/texts/day';
import { translatedChoices } from '../../core/texts/translated-choices';
import { PageHeader } from '../../ui/page-header';
import { Segment } from '../../ui/segment';
import { EntryPicture } from './entry-picture';
import { BagEntry, active, past } from './samples';

/**
 * The order here is the order of the shelves. Each category must match one of BagEntry's, and an
 * entry whose category is not listed would appear on no shelf.
 */
const sections = [
  { category: 'items', heading: 'bag.Items', action: 'bag.Use' },
  { category: 'equipment', heading: 'bag.Equipment', action: 'bag.Equip' },
  { category: 'voucher', heading: 'bag.Vouchers', action: '' },
];

/** How the bag will look one day, with samples in it. */
@Component({
  selector: 'app-bag-list',
  imports: [DayPipe, EntryPicture, IonContent, PageHeader, Segment, TranslatePipe],
  template: `
    <ui-page-header [heading]="'bag.My Bag' | translate" (back)="back()" />
    <ion-content>
      <div class="column">
        <ui-segment [(value)]="tab" [choices]="tabs()" [label]="'bag.My Bag' | translate" />
        @if (tab() === 'active') {
          @for (section of sections; track section.category) {
            <section>
              <h2>{{ section.heading | translate }}</h2>
              <div class="shelf">
                @for (entry of section.entries; track $index) {
                  <div class="card">
                    <button type="button" (click)="open(entry)">
                      <span class="one-line">{{ entry.title }}</span>
                      <app-entry-picture [entry]="entry" />
                      @if (entry.category === 'voucher') {
                        <b>{{ (entry.type === 'delivery' ? 'bag.Track' : 'bag.Show QR') | translate }}</b>
                      }
                    </button>
                    @if (section.action) {
                      <button type="button" class="quiet small">{{ section.action | translate }}</button>
                    }
                    <span class="second small-text">{{ 'bag.30 days' | translate }}</span>
                  </div>
                }
              </div>
            </section>
          }
        } @else {
          <h2>{{ 'bag.Today' | translate }}</h2>
          @for (entry of past; track $index) {
            <article>
              <app-entry-picture [entry]="entry" />
              <span>
                <strong>{{ entry.title }}</strong>
                <span class="second small-text">{{ entry.expiry | day: 'time' }}</span>
              </span>
              <b class="small-text">{{ 'bag.' + entry.status_type | translate }}</b>
            </article>
          }
        }
      </div>
    </ion-content>
  `,
  styles: `
    section {
      display: grid;
      gap: 10px;
    }
    .shelf {
      display: flex;
      gap: 12px;
      margin-inline: calc(-1 * var(--side));
      padding-inline: var(--side);
      overflow-x: auto;
      scrollbar-width: none;
    }
    .card {
      display: grid;
      flex: none;
      gap: 8px;
      justify-items: center;
      width: 118px;
    }
    .card > button:first-child {
      display: grid;
      gap: 6px;
      width: 100%;
      font-weight: 600;
    }
    article {
      --sign: 1.5rem;
      --edge: -6px;
      display: grid;
      grid-template-columns: 56px 1fr auto;
      gap: 14px;
      align-items: center;
      padding: 12px;
      border-radius: var(--corner-m);
      background: var(--card);
    }
    article > span {
      display: grid;
    }
  `,
})
export class BagListPage {
  private readonly places = inject(Places);
  readonly back = injectClose('bag-list');

  /**
   * Each past entry needs a status_type, because the template builds a translation key from it:
   * "Used" becomes "bag.Used".
   */
  protected readonly past = past;
  /**
   * The bare name on the right is the constant above, not this field. Filtering goes by category
   * and not by type, and keeps the order of the samples: four go to items, one to equipment and
   * two to voucher. The Cash Voucher has type "voucher" but category "items", so it stands among
   * the items. All samples share id 1, which is why the template tracks them by index.
   */
  protected readonly sections = sections.map((section) => ({
    ...section,
    entries: active.filter(({ category }) => category === section.category),
  }));

  /**
   * Must be the first word of one of the pairs below. The template only tests for "active", and
   * any other value shows the past.
   */
  protected readonly tab = signal('active');
  protected readonly tabs = translatedChoices([
    ['active', 'bag.Active'],
    ['past', 'bag.Past'],
  ]);

  /**
   * Category decides here too, so the Cash Voucher opens the item page, while a "qrscan" or
   * "delivery" of category "voucher" opens the voucher page.
   */
  protected open({ category, id }: BagEntry): void {
    void this.places.open(category === 'voucher' ? 'bag-list-voucher' : 'bag-list-item', { id });
  }
}
