/*
 * Shows one title, found by its id in the title book, and lets the guest put it on if it is owned.
 * Titles that are not owned appear greyed and without the button. When nothing is found, the
 * placeholder depends on the book: with other titles loaded it says that this one is gone, with
 * none it shows how the loading stands.
 */
import { Component, computed, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { Edition } from '../../core/edition';
import { injectClose } from '../../core/overlays/sheets';
import { Placeholder } from '../../ui/placeholder';
import { TitleBook } from '../title-book';

/** One title: what it stands for, and a way to put it on. A sheet of the grid, and a page by its address. */
@Component({
  selector: 'app-badge-detail',
  imports: [Placeholder, TranslatePipe],
  template: `
    <div class="sheet">
      @if (title(); as title) {
        <img [src]="title.picture" alt="" [class.missing]="!title.owned" />
        <h2>{{ title.name }}</h2>
        <p class="second">{{ title.meaning }}</p>
        @if (title.owned) {
          <button type="button" class="spot" (click)="apply()">
            {{ (title.applied ? 'badge.applied' : 'badge.apply') | translate }}
          </button>
        }
      } @else {
        <ui-placeholder
          nothing="ui.This is no longer here"
          [rows]="1"
          [state]="book.titles().length ? 'there' : book.loaded.state()"
          (again)="book.loaded.again()"
        />
      }
      <button type="button" class="quiet" (click)="close()">{{ 'ui.Close' | translate }}</button>
    </div>
  `,
  styles: `
    .sheet {
      text-align: center;
    }
    img {
      width: 180px;
      height: 110px;
      margin: 0 auto;
      object-fit: contain;
    }
    .missing {
      filter: grayscale(1);
      opacity: 0.5;
    }
    p {
      margin: 0;
    }
  `,
})
export class BadgeDetailPage {
  protected readonly book = inject(TitleBook);
  private readonly edition = inject(Edition);
  /** There the card stays open, and shows what is worn now. */
  private readonly isChina = this.edition.is('china');
  readonly close = injectClose(this.edition.path('badge'));

  /**
   * The grid passes the title's own id, while the router gives text, hence both types.
   */
  readonly id = input<string | number>();
  protected readonly title = computed(() => this.book.find(this.id()));

  /**
   * Waits for the change before closing, so the card does not vanish while the request is still
   * under way. In China's edition it stays open.
   */
  protected async apply(): Promise<void> {
    const title = this.title();
    // Without a title nothing is changed, though outside China the card still closes.
    if (title) await this.book.change(title, false);
    if (!this.isChina) await this.close();
  }
}
