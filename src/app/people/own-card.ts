/*
 * Shows the guest's own picture and name with a way to edit them, and the switch for incognito
 * mode. The card keeps no state of its own: the switch and the notice below it both read the
 * Incognito service, and a change of the switch goes back to that service. It filters no list
 * itself, so whoever places the card decides what else is shown while the guest is hidden.
 */
import { Component, inject } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonToggle } from '@ionic/angular/ion-toggle';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { eyeOff } from 'ionicons/icons';
import { isOn } from '../core/is-on';
import { Places } from '../core/navigation/places';
import { Guest } from '../core/user/guest';
import { Incognito } from '../shared/people/incognito';
import { NameLine } from '../ui/name-line';
import { Picture } from '../ui/picture';

/** The guest among the others, and whether those can see them. Hidden guests see nobody, and are told why. */
@Component({
  selector: 'app-own-card',
  imports: [IonIcon, IonToggle, NameLine, Picture, TranslatePipe],
  template: `
    <div class="card">
      <div class="who">
        <ui-picture [src]="guest.user().picture" [name]="guest.user().name" />
        <span><ui-name-line [name]="guest.user().name" [verified]="isOn(guest.user().verifiedsing)" /></span>
        <button type="button" class="quiet small" (click)="places.open('profile-edit')">
          {{ 'explore-people2.Edit Profile' | translate }}
        </button>
      </div>
      <ion-toggle
        justify="space-between"
        [checked]="incognito.isOn()"
        (ionChange)="incognito.goIncognito($event.detail.checked)"
      >
        {{ 'explore-people2.Incognito mode' | translate }}
      </ion-toggle>
    </div>
    @if (incognito.isOn()) {
      <div class="hidden">
        <ion-icon name="eye-off" aria-hidden="true" />
        <h2>{{ 'explore-people2.Opps! Your Card is Hidden' | translate }}</h2>
        <p>{{ 'explore-people2.Disable Incognito mode to meet new people' | translate }}</p>
      </div>
    }
  `,
  styles: `
    .card {
      padding: 14px 16px 4px;
      border-radius: var(--corner-m);
      background: var(--card);
    }
    .who {
      --size: 52px;
      display: flex;
      align-items: center;
      gap: 12px;
    }
    .who span {
      flex: 1;
      min-width: 0;
      font-weight: 700;
    }
    /* The name needs the room. */
    @media (max-width: 359px) {
      .who {
        --size: 40px;
        gap: 8px;
      }
      .who button {
        padding-inline: 12px;
      }
    }
    ion-toggle {
      display: flex;
      align-items: center;
      width: 100%;
      min-height: var(--row);
    }
    .hidden {
      display: grid;
      justify-items: center;
      gap: 10px;
      padding: 56px 12px;
      text-align: center;
    }
    .hidden ion-icon {
      margin-bottom: 8px;
      font-size: 56px;
      color: var(--accent);
    }
    .hidden p {
      max-width: 30ch;
      color: var(--text-2);
    }
  `,
})
export class OwnCard {
  /**
   * The template calls user() at each place it needs it, so an edited name or picture shows here
   * without further work.
   */
  protected readonly guest = inject(Guest);
  /**
   * The switch is bound one way: isOn sets it, and ionChange passes the new position to
   * goIncognito. The notice therefore follows what the service says, not the position of the
   * switch.
   */
  protected readonly incognito = inject(Incognito);
  protected readonly places = inject(Places);
  /**
   * A template reaches only members of its class, so the imported function is held as a field.
   */
  protected readonly isOn = isOn;

  constructor() {
    // Registered as eyeOff, the icon is found by the template under its dashed name, eye-off.
    // Without this line the notice would have no icon to draw.
    addIcons({ eyeOff });
  }
}
