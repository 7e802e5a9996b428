import { Injectable, injectAsync } from '@angular/core';

export const termsTypes = ['policy', 'refund', 'refundpolicy', 'deletion', 's2e', 'kstar'] as const;
export type TermsType = (typeof termsTypes)[number];

/** The operator's texts, over whichever page asks for one. */
@Injectable({ providedIn: 'root' })
export class Terms {
  private readonly modals = injectAsync(() => import('../../core/overlays/modals').then((m) => m.Modals));
  private opened?: Promise<boolean>;

  /**
   * Resolves when the text is closed, with whether the user agreed to it. A second tap opens no second one. "use" has
   * all that holds for whoever buys something.
   */
  open(type: TermsType | 'use'): Promise<boolean> {
    this.opened ??= this.show(type).finally(() => (this.opened = undefined));
    return this.opened;
  }

  private async show(type: TermsType | 'use'): Promise<boolean> {
    const page =
      type === 'use'
        ? { component: (await import('./terms2.page')).Terms2Page }
        : { component: (await import('./terms.page')).TermsPage, componentProps: { type } };
    const modal = await (await this.modals()).create(page);
    await modal.present();
    return (await modal.onDidDismiss<boolean>()).data === true;
  }
}
