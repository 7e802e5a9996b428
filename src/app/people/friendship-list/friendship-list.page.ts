/*
 * Shows friendships in two tabs, those still running and those that have expired, with a
 * placeholder when a tab has none. The value of the tab counts twice: `shown` picks the entries by
 * it, and the template tells each card by it whether it is past.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe } from '@ngx-translate/core';
import { Places } from '../../core/navigation/places';
import { translatedChoices } from '../../core/texts/translated-choices';
import { PageHeader } from '../../ui/page-header';
import { Placeholder } from '../../ui/placeholder';
import { Segment } from '../../ui/segment';
import { FriendshipUnlockEntry } from '../friendship-unlock';
import { FriendshipCard } from './friendship-card';

/** The friendships that the guest can redeem, and those of the past. */
@Component({
  selector: 'app-friendship-list',
  imports: [FriendshipCard, IonContent, PageHeader, Placeholder, Segment, TranslatePipe],
  template: `
    <ui-page-header [heading]="'friendship-list.Friendship Unlock' | translate" (back)="places.back()" />
    <ion-content>
      <div class="column">
        <ui-segment
          [label]="'friendship-list.Friendship Unlock' | translate"
          [choices]="tabs()"
          [(value)]="tab"
        />
        @for (entry of shown(); track entry.id) {
          <app-friendship-card [entry]="entry" [past]="tab() === 'sent'" />
        } @empty {
          <ui-placeholder state="there" nothing="friendship-list.No Result Found" />
        }
      </div>
    </ion-content>
  `,
})
export class FriendshipListPage {
  protected readonly places = inject(Places);

  /** No backend lists them yet. */
  readonly lists = signal<FriendshipUnlockEntry[]>([]);
  /**
   * The values are 'received' and 'sent', although the tabs read Active and Past. `shown` and the
   * template compare with these very strings, so they have to change together.
   */
  protected readonly tab = signal('received');
  protected readonly tabs = translatedChoices([
    ['received', 'friendship-list.Active'],
    ['sent', 'friendship-list.Past'],
  ]);
  /**
   * The time is taken once per run, so all entries are measured against the same instant. With
   * `now` at 1000, an `expire` of 1500 belongs to 'received' and one of 500 to 'sent'. It runs
   * again when the lists or the tab change.
   */
  protected readonly shown = computed(() => {
    const now = Date.now();
    return this.lists().filter(({ expire }) => (this.tab() === 'received' ? expire >= now : expire <= now));
  });
}
