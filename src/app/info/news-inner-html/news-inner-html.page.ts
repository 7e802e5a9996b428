import { Component, inject, input, signal } from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { IonContent } from '@ionic/angular/ion-content';
import { EMPTY, catchError, switchMap } from 'rxjs';
import { Edition } from '../../core/edition';
import { injectClose } from '../../core/overlays/sheets';
import { openUrl } from '../../device/browser';
import { Ads } from '../../shared/ads/ads';
import { FormattedText } from '../../ui/formatted-text';
import { PageHeader } from '../../ui/page-header';

/** The article that an advertisement leads to. */
@Component({
  selector: 'app-news-inner-html',
  imports: [FormattedText, IonContent, PageHeader],
  template: `
    <ui-page-header [scrolled]="scrolled()" (back)="close()" />
    <ion-content [scrollEvents]="true" (ionScroll)="scrolled.set($any($event).detail.scrollTop)">
      <div class="column">
        <ui-formatted-text [html]="article()" (link)="open($event)" />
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
  protected readonly scrolled = signal(0);
  protected readonly article = toSignal(
    toObservable(this.id).pipe(switchMap((id) => this.ads.article(id).pipe(catchError(() => EMPTY)))),
    { initialValue: '' },
  );

  protected open(address: string): void {
    void openUrl(address);
  }
}
