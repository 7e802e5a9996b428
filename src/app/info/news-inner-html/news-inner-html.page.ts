/*
 * Loads one article by its id and shows it as formatted text. While there is no text, a
 * placeholder takes its place, showing the state of the loading and offering to try again. The
 * scroll position is passed on to the header.
 */
import { Component, inject, input, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { addIcons } from 'ionicons';
import { newspaperOutline } from 'ionicons/icons';
import { Edition } from '../../core/edition';
import { loading } from '../../core/http/loading';
import { injectClose } from '../../core/overlays/sheets';
import { Ads } from '../../shared/ads/ads';
import { FormattedText } from '../../ui/formatted-text';
import { PageHeader } from '../../ui/page-header';
import { Placeholder } from '../../ui/placeholder';

/** The article that an advertisement leads to. */
@Component({
  selector: 'app-news-inner-html',
  imports: [FormattedText, IonContent, PageHeader, Placeholder],
  template: `
    <ui-page-header [scrolled]="scrolled()" (back)="close()" />
    <ion-content [scrollEvents]="true" (ionScroll)="scrolled.set($any($event).detail.scrollTop)">
      <div class="column">
        @if (article.value(); as html) {
          <ui-formatted-text [html]="html" />
        } @else {
          <ui-placeholder
            icon="newspaper-outline"
            nothing="ui.This is no longer here"
            [state]="article.state()"
            (again)="article.again()"
          />
        }
      </div>
    </ion-content>
  `,
  styles: `
    .column {
      padding-top: calc(60px + var(--ion-safe-area-top));
    }
  `,
})
export class NewsInnerHTMLPage {
  private readonly ads = inject(Ads);
  readonly close = injectClose(inject(Edition).tab('home'));

  readonly id = input('');
  /**
   * Fed by ionScroll, which Ionic sends only while scrollEvents is switched on, as it is in the
   * template.
   */
  protected readonly scrolled = signal(0);
  /**
   * Gets the id as a signal and not as a value, because the input is not yet set while the fields
   * are initialised. An empty article counts as none, and the placeholder is shown.
   */
  protected readonly article = loading((id: string) => this.ads.article(id), this.id);

  constructor() {
    addIcons({ newspaperOutline });
  }
}
