import { EnvironmentProviders, inject, provideEnvironmentInitializer } from '@angular/core';
import { ModalController } from '@ionic/angular/modal-controller';

export const termsTypes = ['policy', 'refund', 'refundpolicy', 'deletion', 's2e', 'kstar'] as const;
export type TermsType = (typeof termsTypes)[number];

let modals: ModalController;
let opened: Promise<boolean> | undefined;

/** Lets every page open the terms with a plain call. */
export function provideTerms(): EnvironmentProviders {
  return provideEnvironmentInitializer(() => {
    modals = inject(ModalController);
  });
}

/** Shows one of the operator's texts; resolves when it is closed, with whether the user agreed to it. */
export function openTerms(type: TermsType): Promise<boolean> {
  opened ??= show(type).finally(() => (opened = undefined));
  return opened;
}

async function show(type: TermsType): Promise<boolean> {
  const { TermsPage } = await import('./terms.page');
  const modal = await modals.create({ component: TermsPage, componentProps: { type } });
  await modal.present();
  return (await modal.onDidDismiss<boolean>()).data === true;
}
