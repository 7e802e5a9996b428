/*
 * Shows the others at the outlet as numbered rows, each with the time since which they are there.
 * The list, its loading state and the retry come from nearbyUsers; the page adds only the
 * formatted time. When the list is empty, the placeholder takes over the state and offers the
 * retry.
 */
import { Component, computed, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe } from '@ngx-translate/core';
import { Places } from '../../core/navigation/places';
import { dayText } from '../../core/texts/day';
import { Languages } from '../../core/texts/languages';
import { PersonRow } from '../../shared/people/person-row';
import { PageHeader } from '../../ui/page-header';
import { Placeholder } from '../../ui/placeholder';
import { nearbyUsers } from '../nearby';

/** Whoever is at the outlet now, the latest first. */
@Component({
  selector: 'app-nearby-list',
  imports: [IonContent, PageHeader, PersonRow, Placeholder, TranslatePipe],
  template: `
    <ui-page-header [heading]="'nearby-list.Nearby User' | translate" (back)="places.back()" />
    <ion-content>
      <div class="column">
        @for (one of userNearby(); track one.uid) {
          <app-person-row [uid]="one.uid" [name]="one.name" [picture]="one.picture" [note]="one.since">
            <span class="second figures">{{ $index + 1 }}</span>
          </app-person-row>
        } @empty {
          <ui-placeholder
            nothing="nearby-list.No user nearby"
            [state]="nearby.state()"
            (again)="nearby.again()"
          />
        }
      </div>
    </ion-content>
  `,
  styles: `
    .column {
      gap: 0;
    }
  `,
})
export class NearbyListPage {
  private readonly language = inject(Languages).current;
  protected readonly places = inject(Places);
  protected readonly nearby = nearbyUsers();
  /**
   * Flattens each pair of uid and record into one object for the row. Reading the language in here
   * has the times written anew when it changes. Without a date, as in the China edition, the note
   * stays blank.
   */
  protected readonly userNearby = computed(() =>
    this.nearby.others().map(([uid, user]) => ({
      uid,
      ...user,
      since: user.date ? dayText(user.date, 'time', this.language()) : '',
    })),
  );
}
