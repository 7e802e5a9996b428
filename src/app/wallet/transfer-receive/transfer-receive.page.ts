import { Component, computed, input } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { TransferNotice, transferOf } from '../transfer-notice';

/** Gems that somebody has sent to the guest. */
@Component({
  selector: 'app-transfer-receive',
  imports: [IonContent, TransferNotice],
  template: `
    <ion-content>
      <app-transfer-notice heading="transfer.received" [transfer]="transfer()" [amount]="transfer().amount" />
    </ion-content>
  `,
})
export class TransferReceivePage {
  readonly user = input<string>();
  protected readonly transfer = computed(() => transferOf(this.user()));
}
