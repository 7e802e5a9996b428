/*
 * Draws a button that opens the bag and asks the backend whether a voucher waits there. The effect
 * follows the user signal, the request is sent once a uid is known, and the answer goes into
 * hasVoucher, which draws the dot. The dot shows the last accepted answer, not a live state.
 */
import { Component, effect, inject, signal } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { bagHandle } from 'ionicons/icons';
import { Edition } from '../../core/edition';
import { Backend } from '../../core/http/backend';
import { Places } from '../../core/navigation/places';

/** Leads to what the guest has got for points; a dot says that something waits there. */
@Component({
  selector: 'app-bag-button',
  imports: [IonIcon, TranslatePipe],
  template: `
    <button type="button" class="quiet small" (click)="places.open('marketplacereward')">
      <ion-icon name="bag-handle" aria-hidden="true" />{{ 'marketplace.My Bag' | translate }}
      @if (hasVoucher()) {
        <i
          ><span class="unseen">{{ 'marketplace.Something to use' | translate }}</span></i
        >
      }
    </button>
  `,
  styles: `
    button {
      position: relative;
      white-space: nowrap;
    }
    i {
      position: absolute;
      top: 2px;
      right: 4px;
      width: 10px;
      height: 10px;
      border-radius: 50%;
      background: var(--wrong);
      animation: pulse 1.2s ease-in-out infinite alternate;
    }
    @keyframes pulse {
      to {
        box-shadow: 0 0 0 5px color-mix(in srgb, var(--wrong) 30%, transparent);
      }
    }
  `,
})
export class BagButton {
  private readonly backend = inject(Backend);
  private readonly edition = inject(Edition);
  protected readonly places = inject(Places);

  protected readonly hasVoucher = signal(false);

  constructor() {
    addIcons({ bagHandle });
    const user = this.edition.user.signal;
    // Reading user() here makes the check run again whenever the user record is replaced, and does
    // nothing while there is no uid.
    effect(() => {
      if (user().uid) void this.checkVouchers();
    });
  }

  private async checkVouchers(): Promise<void> {
    const path = this.edition.is('china') ? '/user/checkActiveVoucher' : '/api/checkActiveVoucher';
    const body = { country: this.edition.country() };
    const outcome = await this.backend.send<{ exists?: unknown }>(path, body, { verdict: 'ignored' });
    // An outcome other than accepted leaves the dot as it was. Number takes 1, '1' and true alike;
    // a missing field becomes NaN and shows no dot.
    if (outcome.is === 'accepted') this.hasVoucher.set(Number(outcome.reply.exists) === 1);
  }
}
