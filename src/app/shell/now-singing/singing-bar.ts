import { Component, DestroyRef, ElementRef, inject } from '@angular/core';
import { isCovered } from '../../core/overlays/page-lock';
import { onBackButton } from '../../device/back-button';
import { GuestOnStage } from './guest-on-stage';
import { RemoteControl } from './remote-control';
import { StageHead } from './stage-head';

/** The remote control at the tabs: a strip above them, or the whole page. */
@Component({
  selector: 'app-singing-bar',
  imports: [RemoteControl, StageHead],
  template: `
    @if (stage.size() === 'page') {
      <app-remote-control />
    } @else {
      <app-stage-head [isOpen]="false" />
    }
  `,
  styleUrl: './singing-bar.css',
})
export class SingingBar {
  protected readonly stage = inject(GuestOnStage);

  constructor() {
    const host: HTMLElement = inject(ElementRef).nativeElement;
    const isOpen = () => this.stage.size() === 'page' && host.checkVisibility() && !isCovered();
    inject(DestroyRef).onDestroy(onBackButton('panel', () => this.stage.minimise(), isOpen));
  }
}
