/*
 * Sets up the tabs for a stay and links the bar with the pages. The feed's signals and the
 * country's settings flow into the list of tabs; a tap flows back through choose(), which selects
 * the page. The constructor begins the visit before it subscribes to the feed, and the
 * subscription ends with the component.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { IonTabs } from '@ionic/angular/ion-tabs';
import { ChinaDataService } from '../../core/session/china-data.service';
import { Visit } from '../../core/session/visit';
import { ChinaDuets } from '../invitations/china-duets';
import { PopUps } from '../../shared/outlet/pop-ups';
import { DuetRequests } from '../invitations/duet-requests';
import { DuetSheets } from '../invitations/duet-sheets';
import { NowSinging } from '../now-singing/now-singing';
import { VisitNews } from '../visit-news/visit-news';
import { ChinaFeed } from './china-feed';
import { chinaTabs } from './china-tabs';
import { tellPageBelow } from './page-below';
import { TabBar } from './tab-bar';

/** The root page of a guest's stay at an outlet. What serves the stay ends with it. */
@Component({
  selector: 'app-china-tabs',
  imports: [IonTabs, NowSinging, VisitNews, TabBar],
  template: `
    <ion-tabs #pages (ionTabsWillChange)="open.set($event.tab)">
      <!-- A busy phone may never be idle, and the singer has to be called. -->
      @defer (on idle(1s)) {
        <app-now-singing [tabTaps]="taps()" />
        <app-visit-news />
      }
      <app-tab-bar
        sparing
        [tabs]="bar()"
        [open]="open()"
        [showSing]="feed.sings()"
        (choose)="choose($event, pages)"
      />
    </ion-tabs>
  `,
  providers: [ChinaFeed, PopUps, DuetSheets, { provide: DuetRequests, useClass: ChinaDuets }],
})
export class ChinaTabsPage {
  private readonly data = inject(ChinaDataService);
  protected readonly feed = inject(ChinaFeed);
  private readonly country = this.data.countrySettings.signal;

  protected readonly open = signal('');
  /**
   * Counts instead of naming the tab, so that a tap on the tab already open is a change too.
   */
  protected readonly taps = signal(0);
  /**
   * Built anew whenever the country's settings or one of the two marks change.
   */
  protected readonly bar = computed(() =>
    chinaTabs(this.country(), {
      unreadChat: this.feed.unreadChat(),
      activeVoucher: this.feed.activeVoucher(),
    }),
  );

  constructor() {
    inject(Visit).begin();
    // takeUntilDestroyed() without an argument works only in an injection context, so this has to
    // stay in the constructor.
    this.feed.follow().pipe(takeUntilDestroyed()).subscribe();
    // Nobody here uses the instance, but a service provided by a component is only created once it
    // is asked for.
    inject(DuetSheets);
    tellPageBelow();
  }

  protected choose(path: string, pages: IonTabs): void {
    // Happens with every tap on Home, also when Home is already open, since no change of tab would
    // tell it then.
    if (path === 'china-home') this.updateHome();
    this.taps.update((taps) => taps + 1);
    void pages.select(path);
  }

  /** Has the Home tab look again at what it shows. */
  private updateHome(): void {
    this.data.updateEvent('UpdateHome');
  }
}
