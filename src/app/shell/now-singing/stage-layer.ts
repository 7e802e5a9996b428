/*
 * Draws the call and, at size 'screen', the remote control above all pages. It also tells Singing
 * whether the guest is steering, which follows from the size of the stage and the current route.
 */
import { Component, effect, inject } from '@angular/core';
import { Router, isActive } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { Edition } from '../../core/edition';
import { Singing } from '../../core/session/singing';
import { OnTop } from '../over-pages';
import { GuestOnStage } from './guest-on-stage';
import { RemoteControl } from './remote-control';
import { YourTurn } from './your-turn';

/** What the stage lays over whatever the guest is doing: the call and, after START, the remote control. */
@Component({
  selector: 'app-stage-layer',
  imports: [OnTop, RemoteControl, TranslatePipe, YourTurn],
  template: `
    @if (stage.size() === 'screen') {
      <app-remote-control
        appOnTop
        [attr.aria-label]="'tabs.Singing In Process' | translate"
        (goBack)="stage.minimise()"
      />
    }
    <app-your-turn />
  `,
})
export class StageLayer {
  protected readonly stage = inject(GuestOnStage);

  constructor() {
    const { updateSteering } = inject(Singing);
    // With 'subset', pages below the tabs' path count as well.
    const isAtTabs = isActive(inject(Edition).path('tabs'), inject(Router), { paths: 'subset' });
    effect((onCleanup) => {
      const size = this.stage.size();
      // A 'screen' steers wherever the guest is, a 'page' only at the tabs, as it is drawn there.
      if (size !== 'screen' && !(size === 'page' && isAtTabs())) return;
      updateSteering(true);
      // Runs before the effect's next run and when the layer is destroyed, so steering is not left
      // on.
      onCleanup(() => updateSteering(false));
    });
  }
}
