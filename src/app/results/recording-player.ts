/*
 * Asks for the address of a recording as soon as the input changes, and plays it through an audio
 * element without controls of its own. Events of that element, not the tap, drive isPlaying,
 * position and duration. The promise in ready stands for the current request: change replaces it,
 * fail drops it, and start compares it after waiting with the one it holds, to see whether it has
 * been overtaken. A missing address, a source that cannot be loaded and a refused start all end in
 * fail.
 */
import {
  Component,
  ElementRef,
  computed,
  effect,
  inject,
  input,
  signal,
  untracked,
  viewChild,
} from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { pause, play } from 'ionicons/icons';
import { Dialogs } from '../core/overlays/dialogs';
import { Recorded, Recordings, noSound } from './recording';

/** Plays a recording of the guest's own. A tap waits for its address; what is projected stands above the time. */
@Component({
  selector: 'app-recording-player',
  imports: [IonIcon, TranslatePipe],
  template: `
    <button
      type="button"
      class="round"
      [attr.aria-busy]="isWaiting()"
      [attr.aria-label]="(isPlaying() ? 'song-list.Pause' : label()) | translate"
      (click)="togglePlay()"
    >
      <ion-icon [name]="isPlaying() ? 'pause' : 'play'" aria-hidden="true" />
    </button>
    <div>
      <ng-content />
      <progress [value]="duration() && position()" [max]="duration() || 1" aria-hidden="true"></progress>
    </div>
    <span class="figures small-text">{{ time() }}</span>
    <audio
      #audio
      (durationchange)="keepDuration(audio.duration)"
      (loadeddata)="audio.volume = 0.75"
      (timeupdate)="position.set(audio.currentTime)"
      (playing)="isPlaying.set(true)"
      (pause)="isPlaying.set(false)"
      (ended)="isPlaying.set(false)"
      (error)="fail()"
    ></audio>
  `,
  styles: `
    :host {
      display: flex;
      align-items: center;
      gap: 12px;
      width: 100%;
    }
    .round {
      background: #fff;
      color: var(--room);
    }
    .round[aria-busy='true'] {
      animation: wait 600ms ease-in-out infinite alternate;
    }
    div {
      display: grid;
      flex: 1;
      gap: 6px;
      min-width: 0;
    }
    progress {
      width: 100%;
      height: 5px;
      border: 0;
      border-radius: 3px;
      overflow: hidden;
      appearance: none;
      background: #fff3;
    }
    progress::-webkit-progress-bar {
      background: #fff3;
    }
    progress::-webkit-progress-value {
      background: #fff;
    }
    @keyframes wait {
      to {
        opacity: 0.5;
      }
    }
  `,
})
export class RecordingPlayer {
  private readonly dialogs = inject(Dialogs);
  private readonly recordings = inject(Recordings);

  /**
   * Compared by identity: a fresh object for the same recording also stops the player and begins
   * again.
   */
  readonly recording = input<Recorded>();
  /** It plays as soon as it can be had, without a tap here. */
  readonly starts = input(false);
  readonly label = input('song-list.Play');

  readonly isPlaying = signal(false);
  protected readonly isWaiting = signal(false);
  protected readonly position = signal(0);
  protected readonly duration = signal(0);
  /**
   * At rest at the beginning it shows the length, so 200 seconds read "3:20"; once playing, it
   * counts up from "0:00".
   */
  protected readonly time = computed(() =>
    clock(this.position() || (this.isPlaying() ? 0 : this.duration())),
  );
  private readonly audio = viewChild.required<ElementRef<HTMLAudioElement>>('audio');
  /** Whether there is something to play. */
  private ready?: Promise<boolean>;

  constructor() {
    addIcons({ pause, play });
    // Only the input is tracked. Without untracked, change would make the effect depend on starts
    // as well, and switching that would reset the sound.
    effect(() => {
      const recording = this.recording();
      untracked(() => this.change(recording));
    });
  }

  protected togglePlay(): void {
    // The pause event resets isPlaying afterwards. While an address is awaited a tap does nothing,
    // so no second start piles up.
    if (this.isPlaying()) this.audio().nativeElement.pause();
    else if (!this.isWaiting()) void this.start();
  }

  /** A recording that is streamed has no end before it came. */
  protected keepDuration(seconds: number): void {
    this.duration.set(Number.isFinite(seconds) ? seconds : 0);
  }

  /** The next tap asks anew. */
  protected fail(): void {
    // Besides making start ask again, this outdates a start that is still under way, so that one
    // failure is not reported twice.
    this.ready = undefined;
    this.isPlaying.set(false);
    this.dialogs.toast({ message: noSound, color: 'danger' });
  }

  private change(recording?: Recorded): void {
    const player = this.audio().nativeElement;
    player.pause();
    player.removeAttribute('src');
    for (const figure of [this.position, this.duration]) figure.set(0);
    // A start that this change overtakes returns without clearing the flag, so it is cleared here.
    this.isWaiting.set(false);
    this.ready = recording && this.prepare(recording);
    if (recording && this.starts()) void this.start();
  }

  private async prepare(recording: Recorded): Promise<boolean> {
    const link = await this.recordings.link(recording);
    // An address that comes late must not replace the source of a recording chosen since.
    if (link && recording === this.recording()) this.audio().nativeElement.src = link;
    return !!link;
  }

  private async start(): Promise<void> {
    const recording = this.recording();
    if (!recording) return this.fail();
    // Usually the promise made by change is reused. After a failure the field is empty, and a new
    // address is asked for.
    const asked = (this.ready ??= this.prepare(recording));
    this.isWaiting.set(true);
    const isReady = await asked;
    // Another recording may have been chosen by now.
    if (asked !== this.ready) return;
    this.isWaiting.set(false);
    if (!isReady) return this.fail();
    const player = this.audio().nativeElement;
    // What remains for this catch is a refused start, such as a browser that does not let sound
    // begin without a tap.
    player.play().catch(() => {
      // The element tells of a source that it cannot play, and another recording stops this one.
      if (player.paused && !player.error && asked === this.ready) this.fail();
    });
  }
}

/** 75.9 seconds are "1:15". */
function clock(seconds: number): string {
  const whole = Number.isFinite(seconds) ? Math.floor(seconds) : 0;
  return `${Math.floor(whole / 60)}:${String(whole % 60).padStart(2, '0')}`;
}
