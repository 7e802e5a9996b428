import { Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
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
}
