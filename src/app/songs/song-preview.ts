import { DestroyRef, Injectable, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { SongLinks } from '../shared/outlet/song-links';
import { paused$ } from '../device/app-state';
import { openUrl } from '../device/browser';
import { SongItem } from './song-item';

/** Plays a song for the guest to recognise it: one at a time, until stopped or the page goes. */
@Injectable()
export class SongPreview {
  private readonly links = inject(SongLinks);

  /** The path of the song that plays, or is about to. */
  readonly path = signal<string | undefined>(undefined);
  readonly plays = signal(false);
  private audio?: HTMLAudioElement;

  constructor() {
    inject(DestroyRef).onDestroy(() => this.stop());
    paused$.pipe(takeUntilDestroyed()).subscribe(() => this.stop());
  }

  /** Starts the song's preview, or stops it when it is the one that plays. A video opens in the browser view. */
  async toggle({ path_display, video }: SongItem): Promise<void> {
    const playing = this.path();
    this.stop();
    if (path_display === playing) return;
    if (video) return openUrl(video);

    const audio = (this.audio = new Audio());
    audio.onended = audio.onerror = () => this.audio === audio && this.stop();
    this.path.set(path_display);
    try {
      audio.src = await this.links.to(path_display);
      if (this.audio !== audio) return;
      await audio.play();
      this.plays.set(this.audio === audio);
    } catch {
      if (this.audio === audio) this.stop();
    }
  }

  stop(): void {
    this.audio?.pause();
    this.audio?.removeAttribute('src');
    this.audio = undefined;
    this.path.set(undefined);
    this.plays.set(false);
  }
}
