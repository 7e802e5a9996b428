/*
 * Lists the titles of the title book, all of them or only the owned ones, and opens a card for the
 * one that is tapped. The page keeps no titles itself: the owned list is derived from the book,
 * and the card works on its title through a title book as well.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe } from '@ngx-translate/core';
import { Edition } from '../../core/edition';
import { Sheets, injectClose } from '../../core/overlays/sheets';
import { DayPipe } from '../../core/texts/day';
import { translatedChoices } from '../../core/texts/translated-choices';
import { PageHeader } from '../../ui/page-header';
import { Placeholder } from '../../ui/placeholder';
import { Segment } from '../../ui/segment';
import { Title, TitleBook } from '../title-book';

/** All titles there are, and those that the guest owns, to be worn beside the name. */
@Component({
  selector: 'app-badge',
  imports: [DayPipe, IonContent, PageHeader, Placeholder, Segment, TranslatePipe],
  templateUrl: './badge.page.html',
  styleUrl: './badge.page.css',
  providers: [Sheets],
})
export class BadgePage {
  protected readonly book = inject(TitleBook);
  private readonly sheets = inject(Sheets);
  protected readonly back = injectClose(inject(Edition).tab('profile'));

  /**
   * Has to be one of the keys below, 'all' or 'owned'.
   */
  protected readonly tab = signal('all');
  protected readonly tabs = translatedChoices([
    ['all', 'badge.all'],
    ['owned', 'badge.owned'],
  ]);
  /**
   * Recomputed when the book's titles change, so a newly owned title appears without further work
   * here.
   */
  protected readonly owned = computed(() => this.book.titles().filter(({ owned }) => owned));

  constructor() {
    // Asks the book to refresh each time the page is created.
    this.book.refresh();
  }

  protected details({ id }: Title): void {
    const card = () => import('../badge-detail/badge-detail.page').then((m) => m.BadgeDetailPage);
    // Only the id is handed over, and the card looks the title up itself. Its result is not
    // needed.
    void this.sheets.open(card, { id });
  }
}
