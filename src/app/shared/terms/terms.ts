import { Injectable, inject } from '@angular/core';
import { Sheets } from '../../core/overlays/sheets';

export const termsTypes = ['policy', 'refund', 'refundpolicy', 'deletion', 's2e', 'kstar'] as const;
export type TermsType = (typeof termsTypes)[number];

/** The operator's texts, over whichever page asks for one. */
@Injectable({ providedIn: 'root' })
export class Terms {
  private readonly sheets = inject(Sheets);

  /**
   * Resolves when the text is closed, with whether the user agreed to it. "use" has all that holds for whoever buys
   * something.
   */
  async open(type: TermsType | 'use'): Promise<boolean> {
    const closed =
      type === 'use'
        ? this.sheets.open(() => import('./terms2.page').then((m) => m.Terms2Page), {}, { size: 'page' })
        : this.sheets.open(() => import('./terms.page').then((m) => m.TermsPage), { type }, { size: 'page' });
    return !!(await closed);
  }
}
