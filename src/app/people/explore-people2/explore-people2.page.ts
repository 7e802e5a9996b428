/*
 * Frames the guest's own card and below it chooses the list of people online. China's edition
 * waits for the guest's uid and then shows people by place; the international one shows people
 * around at once. While incognito is on, the list is left out and the card stays. The services
 * provided here are shared with the components inside, so a pull to refresh works on the same
 * Rounds that the list of people around loads by.
 */
import { Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonRefresher } from '@ionic/angular/ion-refresher';
import { IonRefresherContent } from '@ionic/angular/ion-refresher-content';
import { TranslatePipe } from '@ngx-translate/core';
import { Edition } from '../../core/edition';
import { Rounds } from '../../core/http/rounds';
import { Places } from '../../core/navigation/places';
import { Sheets } from '../../core/overlays/sheets';
import { Guest } from '../../core/user/guest';
import { P2pGiving } from '../../shared/gifts/p2p/p2p-giving';
import { Incognito } from '../../shared/people/incognito';
import { PageHeader } from '../../ui/page-header';
import { Placeholder } from '../../ui/placeholder';
import { askForGender } from '../gender-sheet';
import { OwnCard } from '../own-card';
import { PeopleAround } from './people-around';
import { PeopleByPlace } from './people-by-place';
import { PeopleFilters } from './people-filters';

/** Who else is online: here and elsewhere. */
@Component({
  selector: 'app-explore-people2',
  imports: [
    IonContent,
    IonRefresher,
    IonRefresherContent,
    OwnCard,
    PageHeader,
    PeopleAround,
    PeopleByPlace,
    Placeholder,
    TranslatePipe,
  ],
  providers: [P2pGiving, PeopleFilters, Rounds, Sheets],
  template: `
    <ui-page-header [heading]="'explore-people2.Meet people' | translate" (back)="places.back()" />
    <ion-content>
      <ion-refresher slot="fixed" (ionRefresh)="rounds.refresh($event)"
        ><ion-refresher-content
      /></ion-refresher>
      <div class="column">
        <app-own-card />
        @if (isChina && !uid()) {
          <!-- The guest's own record says whom they would like to see. -->
          <ui-placeholder state="loading" />
        } @else if (!incognito.isOn()) {
          @if (isChina) {
            <app-people-by-place />
          } @else {
            <app-people-around />
          }
        }
      </div>
    </ion-content>
  `,
})
export class ExplorePeople2Page {
  /**
   * Switching this on removes the list component altogether. What it held, such as a typed
   * keyword, is gone when the list is built again.
   */
  protected readonly incognito = inject(Incognito);
  protected readonly isChina = inject(Edition).is('china');
  /**
   * The signal itself is kept, not its value, so the placeholder gives way as soon as the uid
   * arrives.
   */
  protected readonly uid = inject(Guest).uid;
  protected readonly places = inject(Places);
  protected readonly rounds = inject(Rounds);

  constructor() {
    // Runs once when the page is built. Coming back to a page that Ionic has kept in its stack
    // does not ask again.
    askForGender();
  }
}
