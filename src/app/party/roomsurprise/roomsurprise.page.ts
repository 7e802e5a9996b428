/*
 * Shows a birthday card with one button that closes it. The page loads nothing and holds no state
 * of its own: its texts come from the translate pipe by their keys, and the button runs the
 * function that injectClose returned.
 */
import { Component } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { gift } from 'ionicons/icons';
import { injectClose } from '../../core/overlays/sheets';

/** Tells a guest who celebrates a birthday that a gift waits at the outlet. */
@Component({
  selector: 'app-roomsurprise',
  imports: [IonContent, IonIcon, TranslatePipe],
  template: `
    <ion-content [scrollY]="false">
      <div class="column">
        <article>
          <ion-icon name="gift" aria-hidden="true" />
          <h1>{{ 'party.Happy Birthday' | translate }}</h1>
          <p>{{ 'party.I smell old people! Oh, wait no that’s just you 🤭' | translate }}</p>
          <strong>{{ 'party.Karvio has a birthday surprise just for you!' | translate }}</strong>
          <p>
            {{
              'party.Kindly show your ID card to our outlet staff on the day to get a birthday gift from us~'
                | translate
            }}
          </p>
          <button type="button" class="spot" (click)="close()">{{ 'party.OKIES DOKIES' | translate }}</button>
        </article>
      </div>
    </ion-content>
  `,
  styles: `
    .column {
      justify-content: center;
    }
    article {
      display: grid;
      gap: 18px;
      padding: 0 24px 24px;
      border-radius: var(--corner-l);
      background: linear-gradient(160deg, #7a3fd6, #391dac);
      text-align: center;
    }
    ion-icon {
      justify-self: center;
      margin-top: -46px;
      padding: 20px;
      border-radius: 50%;
      background: linear-gradient(140deg, #fa4c56, #ffcd6a);
      font-size: 52px;
    }
    strong {
      font-size: 1.125rem;
      color: #ffcd6a;
    }
  `,
})
export class ChinaRoomsurprisePage {
  /**
   * Obtained in a field initialiser, while Angular's injection context is open, and kept for the
   * click that comes later, when that context is gone.
   */
  readonly close = injectClose('china-roomlist');

  constructor() {
    // The template asks for the icon by the string "gift", which ionicons looks up among the icons
    // registered here. The key must therefore stay equal to the name in the template, or the round
    // badge loses its bundled drawing.
    addIcons({ gift });
  }
}
