/*
 * Displays a ready-made picture of the referral code with the code in letters below it. It draws
 * nothing itself: ReferralPage.showCode makes the picture first and hands in both.
 */
import { Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { injectClose } from '../../core/overlays/sheets';
import { SheetHead } from '../../ui/sheet-head';

/** The referral code, for a friend's camera. */
@Component({
  selector: 'app-code-sheet',
  imports: [SheetHead, TranslatePipe],
  template: `
    <div class="sheet">
      <ui-sheet-head [heading]="'referral.My Referral Code' | translate" (closed)="close()" />
      <img [src]="picture()" [alt]="code()" />
      <strong class="figures">{{ code() }}</strong>
    </div>
  `,
  styles: `
    img {
      width: 256px;
      height: 256px;
      margin: 8px auto 0;
      border-radius: var(--corner-m);
    }
    strong {
      font: 700 1.5rem var(--heading);
      letter-spacing: 0.12em;
      text-align: center;
    }
  `,
})
export class CodeSheet {
  readonly close = injectClose();
  readonly picture = input('');
  /**
   * Also the alternative text of the picture, so it should be the same code that the picture
   * holds.
   */
  readonly code = input('');
}
