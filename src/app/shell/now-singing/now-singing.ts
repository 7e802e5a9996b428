import { Component, effect, inject, input, untracked } from '@angular/core';
import { stageRequests } from '../../shared/outlet/stage-requests';
import { layOverPages } from '../over-pages';
import { SingingBar } from './singing-bar';
import { GuestOnStage } from './guest-on-stage';
import { MissedTurns } from './missed-turns';
import { OutletPlayer } from './player/outlet-player';
import { SingingAlong } from './singing-along';
import { StageLayer } from './stage-layer';

/** Calls the guest whose song comes on stage, then makes the phone the remote control of the outlet's player. */
@Component({
  selector: 'app-now-singing',
  imports: [SingingBar],
  template: `
    @if (stage.steers()) {
      <app-singing-bar />
    }
  `,
  providers: [GuestOnStage, MissedTurns, OutletPlayer, SingingAlong, stageRequests],
})
export class NowSinging {
  protected readonly stage = inject(GuestOnStage);

  /** Counts the taps on tabs. Each leads to its page, which the remote control would cover. */
  readonly tabTaps = input(0);

  constructor() {
    effect(() => {
      if (this.tabTaps()) untracked(() => this.stage.minimise());
    });
    inject(MissedTurns);
    inject(SingingAlong);
    layOverPages(StageLayer);
  }
}
