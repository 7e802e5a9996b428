/*
 * Shows a singer one of three things, depending on the status: a note to wait, the activation code
 * with the terms, or a button that leads to the application. The status comes from outside through
 * `eligibility`, and nothing here changes it. The code is a QR picture of the guest's uid, drawn
 * only under further conditions, while the terms appear whenever their text is there.
 */
import { Component, computed, inject, input } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { informationCircleOutline, lockClosedOutline } from 'ionicons/icons';
import { defer } from 'rxjs';
import { Edition } from '../../core/edition';
import { loading } from '../../core/http/loading';
import { Places } from '../../core/navigation/places';
import { Guest } from '../../core/user/guest';
import { qrPicture } from '../../device/qr-picture';
import { SingEarnEligibility } from '../eligibility';
import { withdrawalTerms } from '../../shared/points/withdrawal-terms';
import { FormattedText } from '../../ui/formatted-text';

/** Where a singer stands in the programme that pays out, and what to do next. */
@Component({
  selector: 'app-verification',
  imports: [FormattedText, IonIcon, TranslatePipe],
  template: `
    @switch (eligibility().status) {
      @case ('Pending') {
        <section>
          <strong>{{ 'singearn.verifying' | translate }}</strong>
          <p class="second">{{ 'singearn.later' | translate }}</p>
        </section>
      }
      @case ('Complete') {
        @if (code.value(); as picture) {
          <section>
            <ion-icon name="lock-closed-outline" aria-hidden="true" />
            <p>{{ 'singearn.activate_1' | translate }}</p>
            <img [src]="picture" [alt]="'qrcode.My QR Code' | translate" />
            <p class="second">{{ 'singearn.activate_2' | translate }}</p>
          </section>
        }
        @if (terms(); as text) {
          <section class="terms">
            <strong>
              <ion-icon name="information-circle-outline" aria-hidden="true" />
              {{ 'singearn.withdraw_tnc' | translate }}
            </strong>
            <ui-formatted-text [html]="text" />
          </section>
        }
      }
      @default {
        <section>
          <p>{{ 'singearn.verify2' | translate }}</p>
          <button type="button" class="quiet" (click)="places.open('apply-kstar')">
            {{ 'singearn.verifynow' | translate }}
          </button>
        </section>
      }
    }
  `,
  styles: `
    :host {
      display: grid;
      gap: 16px;
    }
    section {
      display: grid;
      justify-items: center;
      gap: 14px;
      padding: 20px;
      border-radius: var(--corner-m);
      background: var(--card);
      text-align: center;
      text-wrap: balance;
    }
    ion-icon {
      font-size: 1.5rem;
      color: var(--text-2);
    }
    img {
      width: 220px;
      border-radius: var(--corner-s);
    }
    .terms {
      justify-items: start;
      text-align: start;
      text-wrap: wrap;
    }
    .terms strong {
      display: flex;
      align-items: center;
      gap: 8px;
    }
  `,
})
export class Verification {
  /**
   * Without China no uid is passed on for the code, so 'Complete' then shows at most the terms.
   */
  private readonly isChina = inject(Edition).is('china');
  private readonly guest = inject(Guest);
  protected readonly places = inject(Places);

  /**
   * A status other than 'Pending' or 'Complete', or none, leads to the button for applying. For
   * the code, `s2e` must equal 0 as a number: 0 and "0" both do, but undefined becomes NaN and
   * does not. If that, the edition or the uid fails, the key becomes undefined instead of false or
   * an empty text. As the input is a signal, a new eligibility decides this again.
   */
  readonly eligibility = input.required<SingEarnEligibility>();

  /** Staff scan it to let the singer begin. China. */
  protected readonly code = loading(
    (uid: string) => defer(() => qrPicture(uid, 1)),
    computed(() => (this.isChina && Number(this.eligibility().s2e) === 0 && this.guest.uid()) || undefined),
  );

  /**
   * Independent of the code: the terms can be shown while there is no picture, and the other way
   * round.
   */
  protected readonly terms = withdrawalTerms();

  constructor() {
    // Registers the two icons that the template names as text; without this `ion-icon` would not
    // find them by name.
    addIcons({ informationCircleOutline, lockClosedOutline });
  }
}
