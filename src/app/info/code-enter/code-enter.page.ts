/*
 * Sends the promo code that the guest has typed and shows the rewards it brings. The endpoint
 * depends on the edition, and the reply's two shapes are brought together before the reward sheet
 * opens. Passes named in the reply are added to the held ones at once, before the sheet is shown.
 * A refused or lost request ends in a message, with the code still in its field.
 */
import { Component, inject, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe } from '@ngx-translate/core';
import { Edition } from '../../core/edition';
import { ApiReply } from '../../core/http/api-reply';
import { Backend, Outcome, reasonOf } from '../../core/http/backend';
import { Places } from '../../core/navigation/places';
import { Dialogs } from '../../core/overlays/dialogs';
import { Sheets, injectClose } from '../../core/overlays/sheets';
import { HeldPasses } from '../../shared/outlet/held-passes';
import { PromoReward } from '../../shared/rewards/promo-list';
import { PageHeader } from '../../ui/page-header';

/** International replies name the rewards `voucher`; China's also say which passes the code has brought. */
interface Redeemed extends ApiReply<PromoReward[]> {
  voucher?: PromoReward[];
  rewards?: object;
}

/**
 * Compared letter for letter with the backend's message, so it must not be reworded or translated
 * here.
 */
const fullyRedeemed = 'This Promo Code has fully redeemed';

/** Where a promo code is turned into what it promises. */
@Component({
  selector: 'app-code-enter',
  imports: [IonContent, PageHeader, TranslatePipe],
  templateUrl: './code-enter.page.html',
  styleUrl: './code-enter.page.css',
})
export class CodeEnterPage {
  private readonly edition = inject(Edition);
  private readonly backend = inject(Backend);
  private readonly dialogs = inject(Dialogs);
  private readonly passes = inject(HeldPasses);
  private readonly places = inject(Places);
  private readonly sheets = inject(Sheets);
  readonly close = injectClose(this.edition.tab('profile'));

  protected readonly code = signal('');
  protected readonly isBusy = signal(false);

  protected async open(): Promise<void> {
    const code = this.code();
    // An empty code gets a hint and no request.
    if (!code) return this.dialogs.message({ icon: 'info', text: 'swal.Please enter a redeemable code' });
    this.isBusy.set(true);
    const path = this.edition.is('china') ? '/user/redeemPromoCode' : '/api/redeempincode';
    const outcome = await this.backend.send<Redeemed>(path, { code });
    // Cleared before the outcome is looked at, so that neither the failure message nor the reward
    // sheet appears over a page that is still busy.
    this.isBusy.set(false);
    if (outcome.is !== 'accepted') {
      return this.dialogs.message({
        icon: 'error',
        title: 'swal.Redemption Failed',
        text: this.whyNot(outcome),
      });
    }
    await this.show(outcome.reply);
  }

  /**
   * The empty default for `rewards` matters, because `in` throws on undefined.
   */
  private async show({ voucher, data, rewards = {} }: Redeemed): Promise<void> {
    // The presence of the key counts, not its value: each key found adds exactly one pass.
    if ('singing_pass' in rewards) this.passes.add('singing', 1);
    if ('express_pass' in rewards) this.passes.add('express', 1);
    const sheet = () => import('../../shared/rewards/promo-sheet').then((m) => m.PromoSheet);
    // Takes the rewards from `voucher` if it is there, else from `data`, else shows none. The call
    // resolves when the sheet closes, and a truthy result leads on to the rewards page.
    const toBag = await this.sheets.open(sheet, {
      rewards: voucher ?? data ?? [],
      // Whoever closes the chest unopened has the code still at hand.
      whenOpened: () => this.code.set(''),
    });
    if (toBag) await this.places.open('marketplacereward');
  }

  /** Some of the backend's words have a translation; the others are shown as they are. */
  private whyNot(outcome: Outcome<Redeemed>): string {
    // Comes first because a lost request has no reply to read a message from.
    if (outcome.is === 'lost') return reasonOf(outcome);
    const { message } = outcome.reply;
    if (!message) return 'swal.Unknown Error';
    // The fully redeemed message has a key of its own. Any other is looked up under `swal.`, so
    // 'Expired' becomes 'swal.Expired'.
    return message === fullyRedeemed ? 'code-enter.Fully redeemed' : `swal.${message}`;
  }
}
