/*
 * Shows one button while the outlet broadcasts or sound still plays, and nothing otherwise. With
 * video a tap leads to the page of the live stream; with audio it starts or pauses the sound in
 * place. While sound plays, a moving meter stands where the word was.
 */
import { Component, inject } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { pause, play, videocam } from 'ionicons/icons';
import { OutletBroadcast } from './outlet-broadcast';
import { StageDoors } from './stage-doors';

/** The way to hear or see the stage from elsewhere, while the outlet sends it. */
@Component({
  selector: 'app-stage-live',
  imports: [IonIcon, TranslatePipe],
  providers: [OutletBroadcast],
  template: `
    @if (broadcast.kind(); as kind) {
      <button
        type="button"
        class="quiet small"
        [attr.aria-label]="'home2.Live' | translate"
        [attr.aria-pressed]="kind === 'audio' ? broadcast.playing() : null"
        (click)="kind === 'video' ? doors.watch() : broadcast.toggle()"
      >
        <ion-icon
          [name]="kind === 'video' ? 'videocam' : broadcast.playing() ? 'pause' : 'play'"
          aria-hidden="true"
        />
        @if (broadcast.playing()) {
          <span class="meter" aria-hidden="true">
            @for (bar of bars; track bar) {
              <i [style.animation-delay.ms]="bar * -170"></i>
            }
          </span>
        } @else {
          <span class="word">{{ 'home2.Live' | translate }}</span>
        }
      </button>
    }
  `,
  styles: `
    .quiet {
      gap: 6px;
      min-height: 36px;
      padding: 4px 13px;
      background: #0b091266;
    }
    /* Reaches as far as a finger needs. */
    .quiet::before {
      content: '';
      position: absolute;
      inset: -4px 0;
    }
    .quiet {
      position: relative;
    }
    .meter {
      display: flex;
      align-items: end;
      gap: 1px;
      height: 14px;
    }
    i {
      width: 2px;
      height: 100%;
      background: currentColor;
      transform-origin: bottom;
      animation: beat 700ms ease-in-out infinite alternate;
    }
    i:nth-child(5n + 1):not(:first-child) {
      margin-inline-start: 3px;
    }
    @keyframes beat {
      from {
        transform: scaleY(0.2);
      }
    }
    @media (max-width: 359px) {
      .word {
        display: none;
      }
    }
  `,
})
export class StageLive {
  protected readonly doors = inject(StageDoors);
  /**
   * Comes from this component's own `providers`, so it lives as long as the button. When the
   * component is destroyed, the player is paused and released, and sound does not go on without a
   * control.
   */
  protected readonly broadcast = inject(OutletBroadcast);
  /**
   * The index sets a negative delay of 170 ms per bar: bar 0 starts at 0 ms, bar 3 is already 510
   * ms into its 700 ms beat. The bars are thus out of step from the first frame. The styles put a
   * gap before every fifth, which makes three groups of five.
   */
  protected readonly bars = Array.from({ length: 15 }, (_, bar) => bar);

  constructor() {
    addIcons({ pause, play, videocam });
  }
}
