/*
 * Offers the others at the outlet as a searchable group of radio buttons and closes with the one
 * confirmed. The people come live from nearbyUsers, the keyword narrows them, and a tap stores the
 * whole entry in chosen. Nothing is handed over until the guest confirms; cancelling closes
 * without a value. The placeholder tells an outlet with nobody else apart from a search without a
 * match, by looking at the list before the search.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { TranslatePipe } from '@ngx-translate/core';
import { Dialogs } from '../../core/overlays/dialogs';
import { injectClose } from '../../core/overlays/sheets';
import { isNamed } from '../../core/texts/is-named';
import { Picture } from '../../ui/picture';
import { Placeholder } from '../../ui/placeholder';
import { SearchField } from '../../ui/search-field';
import { NearbyUser, nearbyUsers } from '../nearby';

/** Whom of those at the outlet to invite. Closes with the uid and the record of the one chosen, or with nothing. */
@Component({
  selector: 'app-userlist',
  imports: [IonContent, IonFooter, Picture, Placeholder, SearchField, TranslatePipe],
  template: `
    <ion-content>
      <div class="column">
        <h1>{{ 'userlist.Select user to invite' | translate }}</h1>
        <ui-search-field [placeholder]="'P2P.Search People' | translate" [(value)]="keyword" />
        <div role="radiogroup" [attr.aria-label]="'userlist.Select user to invite' | translate">
          @for (one of found(); track one[0]) {
            <button
              type="button"
              role="radio"
              [attr.aria-checked]="one[0] === chosen()?.[0]"
              (click)="chosen.set(one)"
            >
              <ui-picture [src]="one[1].picture" [name]="one[1].name" />
              <strong class="one-line">{{ one[1].name }}</strong>
            </button>
          }
        </div>
        @if (!found().length) {
          <ui-placeholder
            [nothing]="nearby.others().length ? 'transfer.No user found' : 'nearby-list.No user nearby'"
            [state]="nearby.state()"
            (again)="nearby.again()"
          />
        }
      </div>
    </ion-content>
    <ion-footer class="ion-no-border">
      <div class="deeds">
        <button type="button" class="quiet" (click)="close()">{{ 'swal.Cancel' | translate }}</button>
        <button type="button" class="spot" (click)="confirm()">{{ 'userlist.Confirm' | translate }}</button>
      </div>
    </ion-footer>
  `,
  styles: `
    .column {
      padding-top: calc(24px + var(--ion-safe-area-top));
    }
    h1 {
      font-size: 1.375rem;
    }
    [role='radio'] {
      display: flex;
      align-items: center;
      gap: 14px;
      width: 100%;
      min-height: 64px;
      padding-inline: 12px;
      border-radius: var(--corner-m);
      text-align: start;
    }
    [aria-checked='true'] {
      background: color-mix(in srgb, var(--accent) 16%, transparent);
      box-shadow: inset 0 0 0 1px var(--accent);
    }
    .deeds {
      display: grid;
      grid-template-columns: 1fr 1fr;
      gap: 10px;
      max-width: 560px;
      margin-inline: auto;
      padding: 12px var(--side) calc(12px + var(--ion-safe-area-bottom));
    }
  `,
})
export class UserlistPage {
  private readonly dialogs = inject(Dialogs);
  /**
   * The pair has the shape in which nearbyUsers lists people, so the chosen entry goes out as it
   * is. Whoever opens this must also expect undefined, from Cancel.
   */
  readonly close = injectClose<[string, NearbyUser]>();

  /**
   * Called in a field initializer because nearbyUsers injects its services.
   */
  protected readonly nearby = nearbyUsers();
  protected readonly keyword = signal('');
  /** Stays chosen when a search hides them, or when they leave. */
  protected readonly chosen = signal<[string, NearbyUser] | undefined>(undefined);
  /**
   * Searches by name alone and keeps the order of the list. Pairs are built anew whenever the
   * people change, so the template compares uids, not pairs, to mark the chosen one.
   */
  protected readonly found = computed(() => {
    const keyword = this.keyword();
    return this.nearby.others().filter(([, { name }]) => isNamed(name, keyword));
  });

  /**
   * The button is not disabled while nobody is chosen; pressing it then brings up a message and
   * the list stays open.
   */
  protected confirm(): void {
    // This is the entry as it was when tapped. Later changes to that person's record do not reach
    // it, and neither does the keyword.
    const chosen = this.chosen();
    if (chosen) void this.close(chosen);
    else void this.dialogs.message({ text: 'swal.Please choose an user' });
  }
}
