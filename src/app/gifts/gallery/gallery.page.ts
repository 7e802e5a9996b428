/*
 * Shows the gift catalogue by category, with chips that lead to the shelves and a preview for a
 * tapped gift. The catalogue is loaded once the page exists; `categories` turns its value into
 * sections, and the template feeds the same sections to chips and shelves. As long as that list is
 * empty, the placeholder takes its place and offers another try.
 */
import { Component, computed, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe } from '@ngx-translate/core';
import { loading } from '../../core/http/loading';
import { Places } from '../../core/navigation/places';
import { Sheets } from '../../core/overlays/sheets';
import { GiftItem } from '../../core/records/gifts';
import { inLanguage } from '../../core/texts/by-language';
import { Languages } from '../../core/texts/languages';
import { GiftCatalogue } from '../../shared/gifts/gift-catalogue';
import { GiftTile } from '../../ui/gift-tile';
import { PageHeader } from '../../ui/page-header';
import { Placeholder } from '../../ui/placeholder';
import { SectionChips } from '../../ui/section-chips';
import { GiftShelf } from '../gift-shelf';

/** All gifts, to look at. */
@Component({
  selector: 'app-gallery',
  imports: [GiftShelf, GiftTile, IonContent, PageHeader, Placeholder, SectionChips, TranslatePipe],
  providers: [Sheets],
  template: `
    <ui-page-header [heading]="'gallery.Gallery' | translate" (back)="places.back()" />
    <ion-content>
      <div class="column">
        @if (categories().length) {
          <ui-section-chips [sections]="categories()" />
          @for (category of categories(); track category.id) {
            <app-gift-shelf [section]="category">
              @for (gift of category.gifts; track gift.no) {
                <button uiGiftTile [picture]="gift.thumbnail" [price]="gift.kc" (click)="giftPreview(gift)">
                  {{ gift.name }}
                </button>
              }
            </app-gift-shelf>
          }
        } @else {
          <ui-placeholder [state]="gifts.state()" (again)="gifts.again()" />
        }
      </div>
    </ion-content>
  `,
})
export class GalleryPage {
  private readonly catalogue = inject(GiftCatalogue);
  private readonly languages = inject(Languages);
  private readonly sheets = inject(Sheets);
  protected readonly places = inject(Places);

  protected readonly gifts = loading(() => this.catalogue.fresh());
  /**
   * Before the catalogue is there its value counts as an empty list, which keeps the placeholder
   * up. The language is read in here, so switching it renames the sections without loading again.
   * The id becomes a string because the shelf puts it into an attribute.
   */
  protected readonly categories = computed(() =>
    (this.gifts.value() ?? []).map(({ no, name, gift_list }) => ({
      id: String(no),
      label: inLanguage(name, this.languages.current()),
      gifts: gift_list,
    })),
  );

  protected giftPreview(gift: GiftItem): void {
    // The preview's code is imported at the tap, which keeps it out of the page's own bundle.
    // Nothing depends on how the sheet ends, so the promise is dropped.
    void this.sheets.open(() => import('./gift-preview').then((m) => m.GiftPreview), { gift });
  }
}
