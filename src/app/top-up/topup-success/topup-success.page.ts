/*
 * Looks up the receipt named by uid and invoice, hands it to the success view and then removes it
 * from the database, so that a second visit finds nothing there and goes back. The receipt starts
 * empty and is filled once the lookup ends; gems and rewards are computed from it.
 */
import { Component, OnInit, computed, inject, input, signal } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import { loggable } from '../../core/http/api-reply';
import { goBack } from '../../core/navigation/go-back';
import { RealtimeDatabase } from '../../core/realtime/database';
import { dbPath } from '../../core/realtime/database-path';
import { Guest } from '../../core/user/guest';
import { rewardTiles } from '../../shared/payments/rewards';
import { TopupReceipt, TopupReceipts } from '../../shared/payments/topup-receipts';
import { SuccessView } from './success-view';

/** Shows a receipt, once. International edition. */
@Component({
  selector: 'app-topup-success',
  imports: [SuccessView],
  template: `
    <app-success-view
      [gems]="gems()"
      [bonus]="receipt().kcash_bonus ?? 0"
      [base]="receipt().kcash_base ?? 0"
      [picture]="receipt().kcash_picture"
      [rewards]="rewards()"
      (done)="back()"
    />
  `,
})
export class TopupSuccessPage implements OnInit {
  private readonly database = inject(RealtimeDatabase);
  private readonly nav = inject(NavController);
  private readonly guest = inject(Guest);
  private readonly receipts = inject(TopupReceipts);

  readonly uid = input<string>();
  readonly invoiceid = input<string>();
  protected readonly receipt = signal<TopupReceipt>({});
  /**
   * A point of 0 counts as missing, hence || and not ??: with point 0, base 100 and bonus 20 the
   * page shows 120.
   */
  protected readonly gems = computed(() => {
    const { point, kcash_base = 0, kcash_bonus = 0 } = this.receipt();
    return point || kcash_base + kcash_bonus;
  });
  protected readonly rewards = computed(() => rewardTiles(this.receipt().vouchers));

  /**
   * Started here and not in the constructor, because the inputs are not yet set there. A failed
   * lookup or removal ends as a warning in the console.
   */
  ngOnInit(): void {
    this.read().catch((error) => console.warn('A receipt was not read.', loggable(error)));
  }

  protected back(): Promise<void> {
    return goBack(this.nav, 'landing');
  }

  /** An address could name all receipts, or another guest's. */
  private async read(): Promise<void> {
    const uid = this.uid();
    const invoice = this.invoiceid();
    // Both parts must be present and the uid the guest's own before a path is built, because that
    // path is later removed as well as read.
    if (!uid || !invoice || uid !== this.guest.uid()) return this.back();
    const path = dbPath('users', uid, 'topupinvoice', invoice);
    // What this device already holds goes first, since the entry in the database may have been
    // removed by another one.
    const receipt = this.receipts.take(invoice) ?? (await this.database.get<TopupReceipt>(path));
    if (receipt) this.receipt.set(receipt);
    else await this.back();
    // Comes after the lookup, and also when the receipt was held locally, so that the stored entry
    // does not bring the page up again.
    await this.database.remove(path);
  }
}
