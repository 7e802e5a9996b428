import { Component, DestroyRef, ElementRef, afterNextRender, inject, viewChild } from '@angular/core';
import { stagePoster, stageStreamUrl } from '../../environments/environment';

/** The stage as it is now, filling its place. */
@Component({
  selector: 'app-stage-video',
  template: `<video #video autoplay loop playsinline [poster]="poster"></video>`,
  styles: `
    :host {
      display: block;
      background: #000;
    }
    video {
      width: 100%;
      height: 100%;
      object-fit: cover;
    }
  `,
})
export class StageVideo {
  protected readonly poster = stagePoster;
  private readonly video = viewChild.required<ElementRef<HTMLVideoElement>>('video');
  private readonly destroyRef = inject(DestroyRef);

  constructor() {
    afterNextRender(() => {
      const video = this.video().nativeElement;
      video.oncanplay = () => void this.start(video);
      // Taken off the page alone, it would load on, and hold the page.
      this.destroyRef.onDestroy(() => {
        video.removeAttribute('src');
        video.load();
      });
      void this.load(video);
    });
  }

  /** A browser may keep the sound back until the guest has touched the page. */
  private async start(video: HTMLVideoElement): Promise<void> {
    await video.play().catch(() => {
      video.muted = true;
      return video.play().catch(() => undefined);
    });
  }

  /** Phones that know such streams themselves need no player; it comes with the first page that does. */
  private async load(video: HTMLVideoElement): Promise<void> {
    if (video.canPlayType('application/vnd.apple.mpegurl')) {
      video.crossOrigin = 'use-credentials';
      video.src = stageStreamUrl;
      return;
    }
    const { default: Hls } = await import('hls.js');
    if (!Hls.isSupported() || this.destroyRef.destroyed) return;
    const player = new Hls({ xhrSetup: (request) => void (request.withCredentials = true) });
    this.destroyRef.onDestroy(() => player.destroy());
    player.attachMedia(video);
    player.loadSource(stageStreamUrl);
  }
}
