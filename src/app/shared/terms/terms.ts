import { Injectable, inject } from '@angular/core';
import { ModalController } from '@ionic/angular/modal-controller';

export const termsTypes = ['policy', 'refund', 'refundpolicy', 'deletion', 's2e', 'kstar'] as const;
export type TermsType = (typeof termsTypes)[number];

/** The operator's texts, over whichever page asks for one. */
@Injectable({ providedIn: 'root' })
export class Terms {
  private readonly modals = inject(ModalController);
  private opened?: Promise<boolean>;

  /** Resolves when the text is closed, with whether the user agreed to it. A second tap opens no second one. */
  open(type: TermsType): Promise<boolean> {
    this.opened ??= this.show(type).finally(() => (this.opened = undefined));
    return this.opened;
  }

  private async show(type: TermsType): Promise<boolean> {
    const { TermsPage } = await import('./terms.page');
    const modal = await this.modals.create({ component: TermsPage, componentProps: { type } });
    await modal.present();
    return (await modal.onDidDismiss<boolean>()).data === true;
  }
}
