import type { AnimationBuilder } from '@ionic/angular';
import { AnimationController } from '@ionic/angular/animation-controller';

/** How the first page comes onto the stage of the start page: sooner than one page follows another. */
export const comeForward: AnimationBuilder = (_root, { enteringEl }: { enteringEl: HTMLElement }) =>
  new AnimationController()
    .create()
    .addElement(enteringEl)
    .duration(260)
    .easing('cubic-bezier(0.2, 0, 0, 1)')
    .beforeRemoveClass('ion-page-invisible')
    .fromTo('transform', 'translateX(48px)', 'none')
    .fromTo('opacity', 0.01, 1)
    .afterClearStyles(['transform', 'opacity']);
