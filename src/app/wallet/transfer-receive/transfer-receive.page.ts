/*
 * Shows a transfer that has reached the guest, read from the JSON text in `user`. The notice gets
 * the full `amount` and keeps its default plus sign.
 */
import { Component, computed, inject, input } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { Places } from '../../core/navigation/places';
import { ResultPages } from '../../core/navigation/result-pages';
import { TransferNotice, transferOf } from '../transfer-notice';

/** Gems that somebody has sent to the guest. */
@Component({
  selector: 'app-transfer-receive',
  imports: [IonContent, TransferNotice],
  template: `
    <ion-content>
      <app-transfer-notice
        heading="transfer.received"
        [transfer]="transfer()"
        [amount]="transfer().amount"
        (closed)="close()"
      />
    </ion-content>
  `,
})
export class TransferReceivePage {
  private readonly pages = inject(ResultPages);
  private readonly places = inject(Places);

  readonly user = input<string>();
  /**
   * Without readable text this is an empty object, so the notice appears without person or sum.
   */
  protected readonly transfer = computed(() => transferOf(this.user()));

  /** Back to what the guest was doing. */
  protected async close(): Promise<void> {
    // Over the tabs it leads home, otherwise one step back.
    await (this.pages.isOverTabs() ? this.places.goHome() : this.places.back());
  }
}
