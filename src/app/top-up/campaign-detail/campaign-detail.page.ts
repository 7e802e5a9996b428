/*
 * Shows the contest's picture and its terms, with a button below that leads to the packages. The
 * terms are worked out from two signals, the guest's country and the current language, so they
 * follow a change in either. As long as they come out empty, the template says that they will be
 * here soon.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe } from '@ngx-translate/core';
import { campaignPicture } from '../../../environments/environment';
import { Places } from '../../core/navigation/places';
import { inLanguage } from '../../core/texts/by-language';
import { Languages } from '../../core/texts/languages';
import { Guest } from '../../core/user/guest';
import { FormattedText } from '../../ui/formatted-text';
import { PageHeader } from '../../ui/page-header';

/** What the singing contest is, and the way into it. */
@Component({
  selector: 'app-campaign-detail',
  imports: [FormattedText, IonContent, PageHeader, TranslatePipe],
  template: `
    <ui-page-header [scrolled]="scrolled()" (back)="places.back()" />
    <ion-content [scrollEvents]="true" (ionScroll)="scrolled.set($event.detail.scrollTop)">
      <img class="banner" [src]="picture" alt="" />
      <div class="column" id="termsID">
        @if (terms(); as terms) {
          <ui-formatted-text [html]="terms" />
        } @else {
          <p class="second">{{ 'campaign-detail.The terms will be here soon' | translate }}</p>
        }
      </div>
    </ion-content>
    <footer>
      <button type="button" class="spot" (click)="register()">
        {{ 'campaign-detail.Register Now' | translate }}
      </button>
    </footer>
  `,
  styles: `
    .banner {
      display: block;
      width: 100%;
      height: 390px;
      object-fit: cover;
      background: var(--card);
    }
    footer {
      padding: 12px var(--side) calc(12px + var(--ion-safe-area-bottom));
    }
    .spot {
      width: 100%;
    }
  `,
})
export class CampaignDetailPage {
  private readonly country = inject(Guest).country;
  private readonly language = inject(Languages).current;
  protected readonly places = inject(Places);
  protected readonly picture = campaignPicture;
  /**
   * Written by the content's ionScroll and handed on to the header. Ionic sends that event only
   * while scrollEvents is true, so the two in the template belong together.
   */
  protected readonly scrolled = signal(0);
  /**
   * An empty text counts as no terms, because the template's condition tests the text itself.
   */
  protected readonly terms = computed(() => inLanguage(this.country().campaign_tnc, this.language()));

  protected register(): void {
    void this.places.open('campaign-package');
  }
}
