/*
 * Lets the guest choose among the tracks the player has reported. The segment works with strings,
 * so tracks are turned into strings for it and looked up again before the choice goes to the
 * player.
 */
import { Component, computed, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { Segment } from '../../../ui/segment';
import { OutletPlayer } from './outlet-player';

/** With the singer's voice, without it, or whatever else the song's file holds. */
@Component({
  selector: 'app-track-choice',
  imports: [Segment, TranslatePipe],
  template: `
    <h3 class="label">{{ 'tabs.Audio Track' | translate }}</h3>
    <ui-segment
      [label]="'tabs.Audio Track' | translate"
      [choices]="choices()"
      [value]="player.currentTrack() + ''"
      (valueChange)="choose($event)"
    />
  `,
})
export class TrackChoice {
  protected readonly player = inject(OutletPlayer);
  /**
   * The label counts places, whatever the track itself is called: 0 and 1 become Track 1 and Track
   * 2.
   */
  protected readonly choices = computed(() =>
    this.player.tracks().map((track, index) => ({ value: String(track), label: `Track ${index + 1}` })),
  );

  protected choose(value: string): void {
    // Finds the track as it was reported, so a number is written back as a number: '2' leads to 2.
    const track = this.player.tracks().find((one) => String(one) === value);
    if (track !== undefined) this.player.changeTrack(track);
  }
}
