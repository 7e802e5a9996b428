/*
 * Shows the coaches found for the viewer and narrows them by name as the guest types. The search
 * field writes into keyword, and filterer recomputes from it and the loaded list, so typing sends
 * no request. Choosing a coach opens a chat with them, and the header leads to the favourites.
 */
import { Component, computed, inject, input, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { NavController } from '@ionic/angular/nav-controller';
import { TranslatePipe } from '@ngx-translate/core';
import { loading } from '../../core/http/loading';
import { Places } from '../../core/navigation/places';
import { oneAtATime } from '../../core/one-at-a-time';
import { isNamed } from '../../core/texts/is-named';
import { Guest } from '../../core/user/guest';
import { ChestChat } from '../../shared/chat/chest-chat';
import { Coaches } from '../../shared/coaches/coaches';
import { PageHeader } from '../../ui/page-header';
import { Placeholder } from '../../ui/placeholder';
import { SearchField } from '../../ui/search-field';
import { CoachGrid } from '../coach-grid';

/** The singing coaches of the country. */
@Component({
  selector: 'app-angel-list',
  imports: [CoachGrid, IonContent, PageHeader, Placeholder, SearchField, TranslatePipe],
  template: `
    <ui-page-header [heading]="'angel.Karvio Angels' | translate" (back)="back()">
      <button type="button" class="link" (click)="toFav()">{{ 'angel.Favourites' | translate }}</button>
    </ui-page-header>
    <ion-content>
      <div class="column">
        <ui-search-field [placeholder]="'angel.search' | translate" [(value)]="keyword" />
        <app-coach-grid [leads]="true" [coaches]="filterer()" (choose)="toChat($event)" />
        @if (!filterer().length) {
          <ui-placeholder [state]="angels.state()" (again)="angels.again()" />
        }
      </div>
    </ion-content>
  `,
})
export class AngelListPage {
  private readonly chats = inject(ChestChat);
  private readonly coaches = inject(Coaches);
  private readonly guest = inject(Guest);
  private readonly nav = inject(NavController);
  private readonly places = inject(Places);

  readonly uid = input<string>();
  /**
   * Used for the search and for the link to the favourites alike, so both pages speak of the same
   * person. An empty uid falls back to the guest's own.
   */
  private readonly viewer = computed(() => this.uid() || this.guest.uid());
  protected readonly angels = loading((uid) => this.coaches.search(uid), this.viewer);

  protected readonly keyword = signal('');
  /**
   * Before the coaches have arrived this is an empty list, which brings up the placeholder. The
   * same happens when the keyword matches nobody, so the placeholder follows the filtered list and
   * not the loaded one.
   */
  protected readonly filterer = computed(() => {
    const keyword = this.keyword();
    return (this.angels.value() ?? []).filter(({ user_name }) => isNamed(user_name, keyword));
  });

  protected readonly toChat = oneAtATime(async (uid: string) => {
    await this.chats.open(uid, { action: 'invitation' });
  });

  /**
   * Hands the viewer on explicitly; without it the favourites page would fall back to the guest,
   * even if this list was opened for another uid.
   */
  protected toFav(): void {
    void this.places.open('angel-favourite', { uid: this.viewer() });
  }

  protected back(): void {
    void this.nav.navigateBack('landing');
  }
}
