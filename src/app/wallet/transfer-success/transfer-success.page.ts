/*
 * Confirms a transfer that was just sent, taking it from the stored receiver in China and from the
 * JSON text in `user` elsewhere. The sum shown is `amountgained` where there is one, otherwise
 * `amount`: of 200 sent with 190 gained, it shows 190.
 */
import { Component, computed, inject, input } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { Edition } from '../../core/edition';
import { Places } from '../../core/navigation/places';
import { handedReceiver } from '../../shared/transfers/receivers';
import { Transfer, TransferNotice, transferOf } from '../transfer-notice';

/** What the guest has sent. In China the page before has stored it. */
@Component({
  selector: 'app-transfer-success',
  imports: [IonContent, TransferNotice],
  template: `
    <ion-content>
      <app-transfer-notice
        heading="transfer.success"
        [sign]="isChina ? '- ' : '+'"
        [transfer]="transfer()"
        [amount]="transfer().amountgained || transfer().amount"
        (closed)="places.goHome()"
      />
    </ion-content>
  `,
})
export class TransferSuccessPage {
  protected readonly isChina = inject(Edition).is('china');
  protected readonly places = inject(Places);

  readonly user = input<string>();
  /**
   * Read once, when the page is created; later changes to the store do not reach it.
   */
  private readonly stored = this.isChina ? (handedReceiver.read() as Transfer) : undefined;
  protected readonly transfer = computed(() => this.stored ?? transferOf(this.user()));
}
