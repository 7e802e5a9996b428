/*
 * Shows the stage at the tabs as a strip or as a full page, depending on the size that
 * GuestOnStage holds. While the page is open, the back button makes it small, and the pages and
 * slot cards beneath are inert so that the focus cannot get lost behind it. When it closes, they
 * are freed and the focus is given a new place.
 */
import { Component, DestroyRef, ElementRef, afterRenderEffect, inject, viewChild } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { leaveFocus } from '../../core/overlays/last-focus';
import { isCovered } from '../../core/overlays/page-lock';
import { onBackButton } from '../../device/back-button';
import { GuestOnStage } from './guest-on-stage';
import { RemoteControl } from './remote-control';
import { StageHead } from './stage-head';

/** The remote control at the tabs: a strip above them, or the whole page. */
@Component({
  selector: 'app-singing-bar',
  imports: [RemoteControl, StageHead, TranslatePipe],
  template: `
    @if (stage.size() === 'page') {
      <app-remote-control
        role="region"
        tabindex="-1"
        [attr.aria-label]="'tabs.Singing In Process' | translate"
      />
    } @else {
      <app-stage-head [isOpen]="false" />
    }
  `,
  styleUrl: './singing-bar.css',
})
export class SingingBar {
  protected readonly stage = inject(GuestOnStage);
  /**
   * Undefined while the strip shows. The effect below depends on it, and so runs when the page
   * opens and cleans up when it goes.
   */
  private readonly remote = viewChild(RemoteControl, { read: ElementRef<HTMLElement> });

  constructor() {
    const host: HTMLElement = inject(ElementRef).nativeElement;
    // The size alone is not enough: the page may be out of sight or lie under an overlay, and then
    // the back button is not meant for it.
    const isOpen = () => this.stage.size() === 'page' && host.checkVisibility() && !isCovered();
    inject(DestroyRef).onDestroy(onBackButton('panel', () => this.stage.minimise(), isOpen));
    // Once the call has gone: nothing on the pages below it can have the focus.
    afterRenderEffect((onCleanup) => {
      const remote = this.remote()?.nativeElement;
      if (!remote) return;
      const covered = host
        .closest('ion-tabs')!
        .querySelectorAll<HTMLElement>('ion-router-outlet, app-slot-cards');
      const rest = (rests: boolean) => covered.forEach((element) => (element.inert = rests));
      rest(true);
      // Focus can be set by script because the template gives the element tabindex -1.
      remote.focus({ preventScroll: true });
      onCleanup(() => {
        // First of all, since an inert element could not take the focus back.
        rest(false);
        // Only the strip's own button, not one inside a remote control that is still sinking.
        // There is none when the page closes without leaving a strip. Where there is one, it gets
        // the focus only if the remote control had it, so a guest who has moved on is not pulled
        // back.
        const opener = host.querySelector<HTMLElement>(':scope > app-stage-head button');
        if (!opener) leaveFocus(remote);
        else if (remote.contains(document.activeElement)) opener.focus({ preventScroll: true });
      });
    });
  }
}
