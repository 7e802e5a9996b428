/*
 * Plays one recording, showing a button until an address is known and an audio element from then
 * on. The address is asked for as soon as a recording is set, so a tap often has little left to
 * wait for. The promise of that address also marks which recording a tap was meant for.
 */
import { Component, effect, inject, input, signal, untracked } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { play } from 'ionicons/icons';
import { Dialogs } from '../../core/overlays/dialogs';
import { Recorded, Recordings, noSound } from '../recording';

/** The guest's own recording. It plays as soon as it can be had after the tap. */
@Component({
  selector: 'app-recording-player',
  imports: [IonIcon, TranslatePipe],
  template: `
    @if (source(); as source) {
      <audio controls autoplay [src]="source" (error)="fail()"></audio>
    } @else {
      <button type="button" class="quiet" [attr.aria-busy]="busy()" (click)="playAudio()">
        <ion-icon name="play" aria-hidden="true" />{{ 'earning.Show Playback' | translate }}
      </button>
    }
  `,
  styles: `
    :host {
      display: block;
    }
    audio,
    button {
      width: 100%;
    }
    audio {
      height: 45px;
    }
  `,
})
export class RecordingPlayer {
  private readonly dialogs = inject(Dialogs);
  private readonly recordings = inject(Recordings);

  readonly recording = input.required<Recorded>();
  protected readonly source = signal<string | undefined>(undefined);
  protected readonly busy = signal(false);
  /**
   * Undefined only before the first request and after a failure; playAudio then makes a new one.
   */
  private link?: Promise<string | undefined>;

  constructor() {
    addIcons({ play });
    // Runs for the first recording and again for each new one, clearing what belonged to the last.
    // Only the input is tracked: a signal read while the link is requested would otherwise restart
    // the effect and stop the playback.
    effect(() => {
      const recording = this.recording();
      untracked(() => {
        this.source.set(undefined);
        this.busy.set(false);
        this.link = this.recordings.link(recording);
      });
    });
  }

  protected async playAudio(): Promise<void> {
    if (this.busy()) return;
    this.busy.set(true);
    // Keeps the promise itself in hand, as the field may hold another one after the wait.
    const asked = (this.link ??= this.recordings.link(this.recording()));
    const link = await asked;
    // The card may show another song by now.
    if (asked !== this.link) return;
    // Reached only for the current recording. The effect has already reset this for a new one, and
    // a late answer must not end the waiting of a newer tap.
    this.busy.set(false);
    if (link) this.source.set(link);
    else this.fail();
  }

  /** The next tap asks anew. */
  protected fail(): void {
    // Without a source the template goes back from the audio element to the button.
    this.source.set(undefined);
    this.link = undefined;
    this.dialogs.toast({ message: noSound, color: 'danger' });
  }
}
