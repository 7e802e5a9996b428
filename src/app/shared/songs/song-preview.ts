import { DestroyRef, Injectable, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Dialogs } from '../../core/overlays/dialogs';
import { paused$ } from '../../device/app-state';
import { openUrl } from '../../device/browser';
import { SongLinks } from './song-links';

/** Plays a song for the guest to recognise it: one at a time, until stopped or the page goes. */
@Injectable()
export class SongPreview {
  private readonly dialogs = inject(Dialogs);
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
  async toggle(path: string, video = /^https?:/.test(path) ? path : undefined): Promise<void> {
    const playing = this.path();
    this.stop();
    if (path === playing) return;
    if (video) return openUrl(video);

    const audio = (this.audio = new Audio());
    audio.onended = () => this.audio === audio && this.stop();
    this.path.set(path);
    try {
      audio.src = await this.links.to(path);
      if (this.audio !== audio) return;
      await audio.play();
      this.plays.set(this.audio === audio);
    } catch {
      if (this.audio !== audio) return;
      this.stop();
      this.dialogs.toast({ message: 'song-list.This song cannot be played now' });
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
