import { DestroyRef, Injectable, computed, inject, signal } from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { map, of, switchMap } from 'rxjs';
import { audioListenBase, audioStreamBase } from '../../../../environments/environment';
import { Edition } from '../../../core/edition';
import { Backend } from '../../../core/http/backend';
import { Rounds } from '../../../core/http/rounds';
import { isOn } from '../../../core/is-on';
import { Dialogs } from '../../../core/overlays/dialogs';
import { Broadcast } from '../../../core/records/settings';
import { Guest } from '../../../core/user/guest';
import { Outlet } from '../outlet';

/** The stream server's own status document. */
interface StreamStatus {
  icestats?: { source?: Source | Source[] };
}

interface Source {
  listenurl?: string;
}

/** What the outlet sends from its stage: pictures, which have a screen of their own, or sound, played here. */
@Injectable()
export class OutletBroadcast {
  private readonly backend = inject(Backend);
  private readonly dialogs = inject(Dialogs);
  private readonly edition = inject(Edition);
  private readonly guest = inject(Guest);
  private readonly record = inject(Outlet).record;

  private readonly outlet = computed<Broadcast>(() =>
    this.edition.is('china') ? this.guest.outlet() : (this.record() ?? {}),
  );
  private readonly isVideo = computed(() => this.outlet().broadcast_type === 'video');
  /** The stream to look for; none while the outlet sends no sound. */
  private readonly stream = computed(() => {
    const { broadcast, podcast } = this.outlet();
    return isOn(broadcast) && !this.isVideo() ? (podcast ?? '') : undefined;
  });
  private readonly stream$ = toObservable(this.stream);
  private readonly onAir = toSignal(
    inject(Rounds).each(() =>
      this.stream$.pipe(switchMap((stream) => (stream === undefined ? of(false) : this.isOnAir(stream)))),
    ),
    { initialValue: false },
  );

  readonly playing = signal(false);
  /** What is heard can be paused, whatever the outlet says meanwhile. */
  readonly kind = computed<'video' | 'audio' | undefined>(() => {
    if (this.playing() || this.onAir()) return 'audio';
    return this.isVideo() && isOn(this.outlet().broadcast) ? 'video' : undefined;
  });

  private player?: HTMLAudioElement;
  /** Where the stream stood when it could last be played, and when that was. */
  private mark?: { position: number; at: number };

  constructor() {
    inject(DestroyRef).onDestroy(() => this.end());
  }

  /** Nothing is loaded before the first tap. A stream that was paused goes on where the show is by now. */
  async toggle(): Promise<void> {
    if (this.playing()) {
      this.player?.pause();
      return;
    }
    this.player ??= this.open(audioStreamBase + this.stream());
    if (this.mark) this.player.currentTime = this.mark.position + (Date.now() - this.mark.at) / 1000;
    await this.player.play().catch(() => this.playing.set(false));
  }

  private open(address: string): HTMLAudioElement {
    const player = new Audio(address);
    player.oncanplay = () => (this.mark = { position: player.currentTime, at: Date.now() });
    player.onplay = () => this.playing.set(true);
    player.onpause = () => this.playing.set(false);
    // A player that has failed once never plays again.
    player.onerror = () => {
      this.end();
      this.dialogs.toast({ message: 'swal.Something Went Wrong' });
    };
    return player;
  }

  private end(): void {
    if (!this.player) return;
    this.player.oncanplay = this.player.onplay = this.player.onpause = this.player.onerror = null;
    this.player.pause();
    this.player.removeAttribute('src');
    this.player.load();
    this.player = this.mark = undefined;
    this.playing.set(false);
  }

  private isOnAir(stream: string) {
    const path = this.edition.is('china') ? '/user/getAudioStream' : '/api/getAudioStream';
    return this.backend
      .refresh<StreamStatus>(path, {}, { verdict: 'needed' })
      .pipe(
        map(({ icestats }) =>
          [icestats?.source ?? []].flat().some((source) => source?.listenurl === audioListenBase + stream),
        ),
      );
  }
}
