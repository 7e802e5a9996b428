/*
 * Lists the coaches that a guest has marked as favourites, in the grid shared with the coach list.
 * The list is fetched once the page knows whose favourites to show, and the placeholder covers
 * both the wait and an empty result. The grid gets no leads flag here, so tapping a coach does
 * nothing while the hearts keep working.
 */
import { Component, computed, inject, input } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe } from '@ngx-translate/core';
import { loading } from '../../core/http/loading';
import { injectClose } from '../../core/overlays/sheets';
import { Guest } from '../../core/user/guest';
import { Coaches } from '../../shared/coaches/coaches';
import { PageHeader } from '../../ui/page-header';
import { Placeholder } from '../../ui/placeholder';
import { CoachGrid } from '../coach-grid';

/** The coaches whom the guest likes. One whose heart is taken back stays until the next visit. */
@Component({
  selector: 'app-angel-favourite',
  imports: [CoachGrid, IonContent, PageHeader, Placeholder, TranslatePipe],
  template: `
    <ui-page-header [heading]="'angel.Favourites' | translate" (back)="back()" />
    <ion-content>
      <div class="column">
        <app-coach-grid [coaches]="favourites.value() ?? []" />
        @if (!favourites.value()?.length) {
          <ui-placeholder
            [state]="favourites.state()"
            nothing="angel.No favourites yet"
            (again)="favourites.again()"
          />
        }
      </div>
    </ion-content>
  `,
})
export class AngelFavouritePage {
  private readonly coaches = inject(Coaches);
  private readonly guest = inject(Guest);
  protected readonly back = injectClose('angel-list');

  readonly uid = input<string>();
  /**
   * The person named by the uid input comes first and the signed-in guest second; the || also
   * passes over an empty uid.
   */
  protected readonly favourites = loading(
    (uid) => this.coaches.favourites(uid),
    computed(() => this.uid() || this.guest.uid()),
  );
}
