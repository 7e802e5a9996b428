import { Component, effect } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { map } from 'rxjs';
import { connection$, isConnected } from '../device/network';

/** Stays at the foot of the screen while there is no connection. Nothing moves for it: that room is free. */
@Component({
  selector: 'app-offline-mark',
  imports: [TranslatePipe],
  template: `
    @if (isOffline()) {
      <p>{{ 'ui.No connection' | translate }}</p>
    }
  `,
  styles: `
    p {
      position: fixed;
      z-index: 50002;
      inset: auto 0 0;
      height: var(--foot);
      font-size: 0.6875rem;
      font-weight: 600;
      line-height: 14px;
      text-align: center;
      pointer-events: none;
      color: var(--careful);
      background: var(--room);
    }
  `,
  host: { role: 'status' },
})
export class OfflineMark {
  protected readonly isOffline = toSignal(connection$.pipe(map((isConnected) => !isConnected)), {
    initialValue: !isConnected(),
  });

  constructor() {
    // What dances to the music of the stage stands still.
    effect(() => document.documentElement.classList.toggle('offline', this.isOffline()));
  }
}
