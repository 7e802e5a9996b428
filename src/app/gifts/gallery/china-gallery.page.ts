/*
 * Draws the frame of a gallery: a switch between gifts and themes, a row of countries to pick
 * from, and a placeholder below. The two choices live in signals of the page and change how the
 * controls look. The placeholder has a fixed state, so neither choice affects it.
 */
import { Component, inject, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe } from '@ngx-translate/core';
import { Places } from '../../core/navigation/places';
import { PageHeader } from '../../ui/page-header';
import { Placeholder } from '../../ui/placeholder';
import { Segment } from '../../ui/segment';

/**
 * The names serve as label, tracking key and value of the choice at once, so they must differ from
 * one another. The first is the one chosen at the start.
 */
const countries = ['Malaysia', 'Hong Kong', 'Thailand'];

/** Where the gifts and themes of the countries will be. Nothing is to be seen yet. */
@Component({
  selector: 'app-china-gallery',
  imports: [IonContent, PageHeader, Placeholder, Segment, TranslatePipe],
  template: `
    <ui-page-header [heading]="'gallery.Gallery' | translate" (back)="places.back()" />
    <ion-content>
      <div class="column">
        <ui-segment
          [choices]="[
            { value: 'gifts', label: 'gallery.Gifts' | translate },
            { value: 'themes', label: 'gallery.Themes' | translate },
          ]"
          [(value)]="tab"
        />
        <div class="countries">
          @for (country of countries; track country) {
            <button
              type="button"
              class="quiet small"
              [attr.aria-pressed]="country === chosen()"
              (click)="chosen.set(country)"
            >
              {{ country }}
            </button>
          }
        </div>
        <ui-placeholder state="there" />
      </div>
    </ion-content>
  `,
  styles: `
    .countries {
      display: flex;
      gap: 8px;
      overflow-x: auto;
    }
    .quiet {
      flex: none;
      color: var(--text-2);
    }
    [aria-pressed='true'] {
      background: var(--text);
      color: var(--room);
    }
  `,
})
export class ChinaGalleryPage {
  protected readonly places = inject(Places);
  protected readonly countries = countries;
  /**
   * Must equal one of the values given to `ui-segment` in the template, which writes the guest's
   * choice back here.
   */
  protected readonly tab = signal('gifts');
  protected readonly chosen = signal(countries[0]);
}
