import type { AnimationBuilder } from '@ionic/angular';
import { AnimationController } from '@ionic/angular/animation-controller';

interface Change {
  enteringEl: HTMLElement;
  leavingEl?: HTMLElement;
  direction?: 'forward' | 'back';
}

/** Where a page can be: in view, further back in the dark below the other, or out of sight. */
const here = { transform: 'translateX(0)', opacity: 1 };
const behind = { transform: 'translateX(-33%)', opacity: 0.5 };
const outside = { transform: 'translateX(100%)', opacity: 1 };

/** How pages change places. Each moves as a whole; by themselves, heads and feet in components would stand still. */
export const pageSlide: AnimationBuilder = (_root, { enteringEl, leavingEl, direction }: Change) => {
  const animations = new AnimationController();
  const isBack = direction === 'back';
  const change = animations
    .create()
    .duration(420)
    .easing('cubic-bezier(0.32, 0.72, 0, 1)')
    .fill('both')
    .addElement(enteringEl)
    .beforeRemoveClass('ion-page-invisible')
    .keyframes([isBack ? behind : outside, here]);
  if (leavingEl) {
    const leave = animations
      .create()
      .addElement(leavingEl)
      .keyframes([here, isBack ? outside : behind])
      // Gone for good, unless a swipe was taken back.
      .onFinish((step) => {
        if (isBack && step) leavingEl.style.display = 'none';
      });
    change.addAnimation(leave);
  }
  return change;
};
