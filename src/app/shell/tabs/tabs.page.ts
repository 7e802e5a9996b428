/*
 * Frames the pages of a visit with the tab bar and starts what runs alongside them. Ionic reports
 * the tab that is about to open, `open` takes it, and the bar gets it back as an input; a tap goes
 * the other way, from the bar through `choose` to Ionic. The constructor begins the visit and
 * follows the international feed until the page is destroyed.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { IonTabs } from '@ionic/angular/ion-tabs';
import { isOn } from '../../core/is-on';
import { DataService } from '../../core/session/data.service';
import { Visit } from '../../core/session/visit';
import { PopUps } from '../../shared/outlet/pop-ups';
import { DuetRequests } from '../invitations/duet-requests';
import { DuetSheets } from '../invitations/duet-sheets';
import { InternationalDuets } from '../invitations/international-duets';
import { SlotCards } from '../invitations/slot-cards';
import { NowSinging } from '../now-singing/now-singing';
import { VisitNews } from '../visit-news/visit-news';
import { InternationalFeed } from './international-feed';
import { tellPageBelow } from './page-below';
import { Tab, TabBar } from './tab-bar';

/** The root page of a guest's stay at an outlet. What serves the stay ends with it. */
@Component({
  selector: 'app-tabs',
  imports: [IonTabs, NowSinging, VisitNews, SlotCards, TabBar],
  template: `
    <ion-tabs #pages (ionTabsWillChange)="open.set($event.tab)">
      <!-- A busy phone may never be idle, and the singer has to be called. -->
      @defer (on idle(1s)) {
        <app-now-singing [tabTaps]="taps()" />
        <app-visit-news />
      }
      <app-slot-cards />
      <app-tab-bar [tabs]="bar()" [open]="open()" (choose)="choose($event, pages)" />
    </ion-tabs>
  `,
  providers: [InternationalFeed, PopUps, DuetSheets, { provide: DuetRequests, useClass: InternationalDuets }],
})
export class TabsPage {
  private readonly country = inject(DataService).countrySettings.signal;

  protected readonly open = signal('');
  protected readonly taps = signal(0);
  /**
   * Computed anew when the country's settings change. With empty settings the bar has three tabs;
   * once they arrive it has four, the second being Earn with a trophy if `sing_2_earn` is on, else
   * Store with a bag. Both lead to the same `singearn` route.
   */
  protected readonly bar = computed((): Tab[] => {
    const country = this.country();
    const second: Tab = isOn(country.sing_2_earn)
      ? { path: 'singearn', label: 'tabs.Earn', icon: 'trophy' }
      : { path: 'singearn', label: 'tabs.Store', icon: 'bag' };
    return [
      { path: 'home', label: 'tabs.Home', icon: 'home' },
      // Nobody knows which it is before the country's settings are there.
      ...(Object.keys(country).length ? [second] : []),
      { path: 'chat', label: 'tabs.Chats', icon: 'chatbubbles' },
      { path: 'profile', label: 'tabs.Profile', icon: 'person' },
    ];
  });

  constructor() {
    inject(Visit).begin();
    inject(InternationalFeed).follow().pipe(takeUntilDestroyed()).subscribe();
    // Asked for only so that it is created: a provider of this component does not exist before
    // someone injects it.
    inject(DuetSheets);
    tellPageBelow();
  }

  protected choose(path: string, pages: IonTabs): void {
    // Counts a tap on the tab that is already open too, so `tabTaps` changes even when the page
    // does not.
    this.taps.update((taps) => taps + 1);
    void pages.select(path);
  }
}
