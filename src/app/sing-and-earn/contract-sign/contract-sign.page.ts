/*
 * Shows a contract with the singer's details in it, takes a signature below and closes with that
 * signature. With a party object the contract handed in is filled with its data; without one the
 * country's own is shown, with a dash for each detail it has a place for. The button stays
 * disabled until there is a signature.
 */
import { Component, computed, inject, input, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe } from '@ngx-translate/core';
import { Edition } from '../../core/edition';
import { injectClose } from '../../core/overlays/sheets';
import { FormattedText } from '../../ui/formatted-text';
import { PageHeader } from '../../ui/page-header';
import { Party, countryContract, filledContract } from '../contract';
import { SignatureField } from '../signature-field';

/** The contract with a singer, to be signed; closes with the signature. By address it is the country's own. */
@Component({
  selector: 'app-contract-sign',
  imports: [FormattedText, IonContent, PageHeader, SignatureField, TranslatePipe],
  template: `
    <ui-page-header [heading]="'apply-form.signature' | translate" (back)="close()" />
    <ion-content>
      <div class="column">
        <ui-formatted-text [html]="text()" />
        <app-signature-field look="paper" [(value)]="signature" />
        <button type="button" class="spot foot" [disabled]="!signature()" (click)="close(signature())">
          {{ 'login-phone.Confirm' | translate }}
        </button>
      </div>
    </ion-content>
  `,
})
export class ContractSignPage {
  readonly close = injectClose<string>(inject(Edition).tab('singearn'));

  /** An address can only bring texts. */
  readonly form = input<Party | string>();
  readonly contract = input<string>();
  protected readonly signature = signal('');

  /**
   * Made in any case, because countryContract() injects and can do so only while the page is being
   * built.
   */
  private readonly ofCountry = countryContract();
  /**
   * A text from an address counts as no party, so only an object handed over by a caller fills the
   * contract.
   */
  private readonly party = computed(() => {
    const form = this.form();
    return typeof form === 'object' ? form : undefined;
  });
  /**
   * The contract handed in counts only together with a party; if either is missing, the country's
   * own is used. Both arguments are signals, so the text is filled in again when one of them
   * changes.
   */
  protected readonly text = filledContract(
    computed(() => (this.party() && this.contract()) || this.ofCountry()),
    computed(() => this.party() ?? {}),
  );
}
