import { Injectable } from '@angular/core';
import { openOverlays } from '../overlays/page-lock';
import { restMs } from '../under-way';

/** So long a guest has done nothing who is in the middle of nothing. */
const pauseMs = 2_000;
const signs = ['pointerdown', 'touchmove', 'click', 'input', 'didDismiss', 'visibilitychange'];

/**
 * Knows whether the guest is free for a page that comes by itself. Only result pages wait for that: pop-ups belong to the
 * start of a visit, and a missed turn has to be known at once.
 */
@Injectable({ providedIn: 'root' })
export class Pause {
  private busyAt = -Infinity;

  constructor() {
    for (const sign of signs) addEventListener(sign, () => this.note(), { capture: true });
  }

  /** For a while they have touched and typed nothing, nothing has lain over the page, and no work of theirs has run. */
  isOn(): boolean {
    if (openOverlays().length) this.note();
    return Math.min(performance.now() - this.busyAt, restMs()) >= pauseMs;
  }

  private note(): void {
    this.busyAt = performance.now();
  }
}
