/*
 * Lists the people in the shared Blocks service, each with a button that unblocks them. The page
 * keeps no copy: the rows read blocks.all() and the button hands the same record to
 * blocks.unblock, so the service alone decides what is shown. When nobody is blocked, a
 * placeholder with a fixed state takes the place of the rows.
 */
import { Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { banOutline } from 'ionicons/icons';
import { Places } from '../../core/navigation/places';
import { Blocks } from '../../shared/people/blocks';
import { PageHeader } from '../../ui/page-header';
import { Placeholder } from '../../ui/placeholder';
import { PersonRow } from '../../shared/people/person-row';

/** Whom the guest has blocked. */
@Component({
  selector: 'app-blocked-users',
  imports: [IonContent, PageHeader, PersonRow, Placeholder, TranslatePipe],
  template: `
    <ui-page-header [heading]="'blocked-users.block' | translate" (back)="places.back()" />
    <ion-content>
      <div class="column">
        @for (person of blocks.all(); track person.blockuid) {
          <app-person-row [uid]="person.blockuid" [name]="person.name" [picture]="person.picture">
            <button type="button" class="quiet small" (click)="blocks.unblock(person)">
              {{ 'blocked-users.unblock' | translate }}
            </button>
          </app-person-row>
        } @empty {
          <ui-placeholder state="there" icon="ban-outline" nothing="blocked-users.no">
            <p class="second">{{ 'blocked-users.get' | translate }}</p>
          </ui-placeholder>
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
export class BlockedUsersPage {
  /**
   * The rows are tracked by blockuid, so each entry in the list needs one of its own.
   */
  protected readonly blocks = inject(Blocks);
  protected readonly places = inject(Places);

  constructor() {
    // The placeholder receives its icon as the text "ban-outline"; ionicons files the camel-case
    // key under that dashed name as well.
    addIcons({ banOutline });
  }
}
