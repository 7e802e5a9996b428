import { Component, ElementRef, afterNextRender, inject, input } from '@angular/core';
import { scanFrame } from '../../device/scan-frame';

/** The scan frame where there is no camera behind it. */
@Component({ selector: 'app-frame-picture', template: '' })
export class FramePicture {
  readonly hint = input('');

  constructor() {
    const host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    afterNextRender(() => host.append(scanFrame(this.hint())));
  }
}
