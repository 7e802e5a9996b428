/*
 * Draws the buttons from one computed list and sends their taps to the outlet's player. Skipping
 * is the exception: it goes to the parent as an output. A tap is heard twice, as a click for the
 * knock and as a calmTap for the action. The list is built again when the play state changes,
 * which swaps the icon and caption of the middle button.
 */
import { Component, computed, inject, output } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { pause, play, playBack, playForward, playSkipForward, refresh } from 'ionicons/icons';
import { knock } from '../../../device/haptics';
import { CalmTap } from '../../../ui/calm-tap';
import { OutletPlayer } from './outlet-player';

/** The buttons that move the song on, back and to its end. */
@Component({
  selector: 'app-player-controls',
  imports: [CalmTap, IonIcon, TranslatePipe],
  template: `
    @for (button of buttons(); track $index) {
      <button type="button" [class.main]="$index === 2" (click)="feel()" (calmTap)="button.act()">
        <span class="key"><ion-icon [name]="button.icon" aria-hidden="true" /></span>
        <span class="caption">{{ button.caption | translate }}</span>
      </button>
    }
  `,
  styleUrl: './player-controls.css',
})
export class PlayerControls {
  private readonly player = inject(OutletPlayer);

  /** The singer has had enough of the song. */
  readonly skipped = output();

  /**
   * The order counts: the template makes the button at index 2 the main one, which has to be play
   * and pause.
   */
  protected readonly buttons = computed(() => [
    { icon: 'play-skip-forward', caption: 'tabs.Skip', act: () => this.skipped.emit() },
    { icon: 'play-back', caption: 'tabs.Backward', act: () => this.player.musicBackward() },
    {
      ...(this.player.tab() === 'play'
        ? { icon: 'pause', caption: 'tabs.Pause' }
        : { icon: 'play', caption: 'tabs.Play' }),
      // Face and action follow the same test. During a 'restart' the button shows play, and
      // playPause gives the start command then too.
      act: () => this.player.playPause(),
    },
    { icon: 'play-forward', caption: 'tabs.Forward', act: () => this.player.musicForward() },
    { icon: 'refresh', caption: 'tabs.Replay', act: () => this.player.replay() },
  ]);

  constructor() {
    // The names in the list are the kebab-case forms of these: playSkipForward is found as
    // play-skip-forward. An icon not added here would stay blank.
    addIcons({ pause, play, playBack, playForward, playSkipForward, refresh });
  }

  protected feel(): void {
    void knock('Light');
  }
}
