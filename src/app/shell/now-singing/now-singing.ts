import { Component, inject } from '@angular/core';
import { layOverPages } from './over-pages';
import { SingingBar } from './singing-bar';
import { Stage } from './stage';
import { YourTurn } from './your-turn';

/** Calls the guest whose song comes on stage, then makes the phone the remote control of the outlet's player. */
@Component({
  selector: 'app-now-singing',
  imports: [SingingBar],
  template: `
    @if (stage.steers()) {
      <app-singing-bar />
    }
  `,
  providers: [Stage],
})
export class NowSinging {
  protected readonly stage = inject(Stage);

  constructor() {
    layOverPages(YourTurn);
  }
}
