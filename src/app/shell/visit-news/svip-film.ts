/*
 * Plays a full-screen film while the guest's `svipVideoSeen` is false and no song is being sung.
 * The database value drives `isDue`, and `plays` joins it with the singing state to put the video
 * in or take it out. The video's end, its failure, the back button and a timer all lead to `end`,
 * which records the film as seen.
 */
import { Component, DestroyRef, computed, effect, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { switchMap } from 'rxjs';
import { onEach } from '../../core/realtime/on-each';
import { RealtimeDatabase } from '../../core/realtime/database';
import { dbPath } from '../../core/realtime/database-path';
import { Singing } from '../../core/session/singing';
import { Guest } from '../../core/user/guest';
import { onBackButton } from '../../device/back-button';

/** A film that does not start is given so long before the time runs. */
const patienceMs = 1_000;
const lengthMs = 21_000;

/** The film that greets an SVIP, over everything. Whatever becomes of it, it ends. */
@Component({
  selector: 'app-svip-film',
  template: `
    @if (plays()) {
      <video
        src="assets/SVIP/SVIP.mp4"
        autoplay
        playsinline
        [muted]="true"
        (play)="watch()"
        (ended)="end()"
        (error)="end()"
      ></video>
    }
  `,
  styles: `
    video {
      position: fixed;
      z-index: 40000;
      inset: 0;
      width: 100%;
      height: 100%;
      object-fit: cover;
      background: var(--room);
    }
  `,
})
export class SvipFilm {
  private readonly database = inject(RealtimeDatabase);
  private readonly guest = inject(Guest);

  private readonly sings = inject(Singing).isOn.signal;

  private readonly isDue = signal(false);
  protected readonly plays = computed(() => this.isDue() && !this.sings());
  private timer?: ReturnType<typeof setTimeout>;

  constructor() {
    // Only a stored false makes the film due; null, where nothing is stored, does not. A value
    // that turns true while the film plays also ends it.
    this.guest.known$
      .pipe(
        switchMap(({ uid }) => this.database.value<boolean>(dbPath('users', uid!, 'svipVideoSeen'))),
        onEach((isSeen) => this.isDue.set(isSeen === false)),
        takeUntilDestroyed(),
      )
      .subscribe();
    effect((onCleanup) => {
      if (!this.plays()) return;
      // A film that never starts goes after 1 s of patience and 21 s of running time, 22 s in all.
      // One that starts after 0.4 s has until 21.4 s.
      this.timer = setTimeout(() => this.watch(), patienceMs);
      // Both timers share one field, so this clears whichever is running. A song that begins
      // during the film takes it away without marking it as seen, and it is due again after the
      // song.
      onCleanup(() => clearTimeout(this.timer));
    });
    inject(DestroyRef).onDestroy(onBackButton('cover', () => this.end(), this.plays));
  }

  /** A later start of play begins the time anew. */
  protected watch(): void {
    clearTimeout(this.timer);
    this.timer = setTimeout(() => this.end(), lengthMs);
  }

  protected end(): void {
    this.isDue.set(false);
    void this.database.set(dbPath('users', this.guest.uid()!, 'svipVideoSeen'), true);
  }
}
