/*
 * Connects the outlet's player with the controls that show and steer it. Values come down from the
 * player's signals, and what the guest does goes back up as calls of its methods, so nothing is
 * stored here. Skipping is no command of the player and is passed on to the parent.
 */
import { Component, inject, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { LevelControl } from './level-control';
import { pitchRange, volumeRange } from './lyrics-setting';
import { OutletPlayer } from './outlet-player';
import { PlayerControls } from './player-controls';
import { TrackChoice } from './track-choice';

/** Steers the outlet's player; where the outlet keeps that to itself, only the pitch. */
@Component({
  selector: 'app-player-panel',
  imports: [LevelControl, PlayerControls, TrackChoice, TranslatePipe],
  template: `
    @if (whole() && player.tracks().length) {
      <app-track-choice />
    }
    <app-level-control
      [heading]="'tabs.Pitch Control' | translate"
      [min]="pitch.min"
      [max]="pitch.max"
      [snaps]="true"
      [format]="signed"
      [value]="player.currentPitch()"
      (changed)="player.changingPitch($event)"
      (less)="player.minusPitch()"
      (more)="player.plusPitch()"
    />
    @if (whole()) {
      <app-player-controls (skipped)="skipped.emit()" />
      <app-level-control
        [heading]="'tabs.Volume' | translate"
        [min]="volume.min"
        [max]="volume.max"
        [format]="rounded"
        [value]="player.currentVolume()"
        (changed)="player.changingVolume($event)"
        (less)="player.minusVolume()"
        (more)="player.plusVolume()"
      />
    }
  `,
  styles: `
    :host {
      display: grid;
      gap: 20px;
    }
  `,
})
export class PlayerPanel {
  protected readonly player = inject(OutletPlayer);
  protected readonly pitch = pitchRange;
  protected readonly volume = volumeRange;

  /**
   * Without it only the pitch is shown. The choice of tracks needs at least one reported track
   * besides.
   */
  readonly whole = input(false);
  readonly skipped = output();

  /**
   * Gives +2, 0 and -1. Like the next one it is an arrow function, since the level control gets it
   * as a value and calls it on its own.
   */
  protected readonly signed = (pitch: number) => (pitch > 0 ? `+${pitch}` : String(pitch));
  /**
   * The volume is seldom whole on this scale: a stored 128 is 50.196 and shows as 50.
   */
  protected readonly rounded = (volume: number) => String(Math.round(volume));
}
