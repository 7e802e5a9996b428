import { DestroyRef, ElementRef, inject } from '@angular/core';
import { onBackButton } from '../../device/back-button';
import { isCovered } from './page-lock';

/** The phone's back button does what an arrow or a cross does, where the guest can see it. */
export function byBackButton(act: () => void, mayAct = () => true): void {
  const host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  const isAsked = () => mayAct() && host.checkVisibility() && !isCovered(host);
  inject(DestroyRef).onDestroy(onBackButton('arrow', act, isAsked));
}
