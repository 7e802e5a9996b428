/*
 * Shows the consent sheet and hands the answer to whoever opened it: 'confirm', 'terms', or
 * nothing when the head is closed. It stores and sends nothing itself; PartnerSite acts on the
 * answer.
 */
import { Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { partnerBaseUrl } from '../../../environments/environment';
import { injectClose } from '../../core/overlays/sheets';
import { openUrl } from '../../device/browser';
import { SheetHead } from '../../ui/sheet-head';

/** Asks before the guest's phone number goes to the partner. */
@Component({
  selector: 'app-partner-consent',
  imports: [SheetHead, TranslatePipe],
  template: `
    <div class="sheet">
      <ui-sheet-head [heading]="'marketplace.link' | translate" (closed)="close()" />
      <p class="second">
        {{ 'marketplace.by proceeding' | translate }}
        <button type="button" (click)="close('terms')">{{ 'marketplace.Terms of Use' | translate }}</button>
        {{ 'marketplace.and' | translate }} {{ "marketplace.Presto's" | translate }}
        <button type="button" (click)="read('terms-of-use')">
          {{ 'marketplace.Terms of Use' | translate }}
        </button>
        {{ 'marketplace.and' | translate }}
        <button type="button" (click)="read('privacy-policy')">
          {{ 'marketplace.Privacy Policy' | translate }}
        </button>
      </p>
      <button type="button" class="spot" (click)="close('confirm')">
        {{ 'marketplace.confirm' | translate }}
      </button>
    </div>
  `,
  styles: `
    p {
      line-height: 1.9;
    }
    p button {
      padding-block: 4px;
      text-decoration: underline;
      text-underline-offset: 0.2em;
      color: var(--accent);
    }
  `,
})
export class PartnerConsent {
  /**
   * The template closes with 'terms' for the app's own terms, so the opener has to show them after
   * this sheet is gone.
   */
  readonly close = injectClose<'confirm' | 'terms'>();

  /**
   * The partner's texts open by address while the sheet stays, so the guest can still confirm
   * after reading. The text given is the last part of the path.
   */
  protected read(text: string): void {
    void openUrl(`${partnerBaseUrl}/my/${text}`);
  }
}
