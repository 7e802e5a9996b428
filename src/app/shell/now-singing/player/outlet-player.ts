/*
 * Keeps a copy of the outlet's lyricsSettings and writes the guest's commands into the fields of
 * the same record. Pitch, volume and track are read from that copy, but a value the guest sets is
 * first put into a Wished, so the screen answers before the database does. Play, pause, replay and
 * winding write the current time into a trigger field instead. The play state is kept apart, since
 * it follows both the reports and the guest's own commands. All writes pass through one method,
 * which refuses them while the phone is offline.
 */
import { Injectable, computed, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Dialogs } from '../../../core/overlays/dialogs';
import { RealtimeDatabase } from '../../../core/realtime/database';
import { Here } from '../../../core/session/here';
import { isConnected } from '../../../device/network';
import {
  LyricsSetting,
  PlayState,
  Track,
  pitchRange,
  playState,
  shownVolume,
  storedVolume,
  volumeRange,
  within,
} from './lyrics-setting';
import { Wished } from './wished';

const replayMs = 1500;

/** The remote control of the outlet's player. Others may hold one too: the last command counts. */
@Injectable()
export class OutletPlayer {
  private readonly database = inject(RealtimeDatabase);
  private readonly dialogs = inject(Dialogs);
  private readonly here = inject(Here);

  private readonly setting = signal<LyricsSetting | null>(null);
  /**
   * A record without the field counts as pitch 0; no record at all gives undefined, and the steps
   * then do nothing.
   */
  private readonly pitch = new Wished(() => this.ofRecord(({ currentPitch = 0 }) => currentPitch));
  private readonly volume = new Wished(() =>
    this.ofRecord(({ volume_player = 0 }) => shownVolume(volume_player)),
  );
  private readonly track = new Wished(() => this.ofRecord(({ currentTrack = 1 }) => currentTrack));

  readonly tab = signal<PlayState | undefined>(undefined);
  /**
   * These three must stay below the Wished fields, as fields are set up in the order they are
   * written.
   */
  readonly currentPitch = this.pitch.value;
  readonly currentVolume = this.volume.value;
  readonly currentTrack = this.track.value;
  /** The database leaves the first place of the list empty when the outlet counts from 1. */
  readonly tracks = computed(() => Object.values(this.setting()?.tracks ?? []));

  constructor() {
    this.database
      .value<LyricsSetting>(this.here.ofOutlet('lyricsSettings'))
      .pipe(takeUntilDestroyed())
      .subscribe((setting) => {
        // Before setting is replaced: playState compares the last record with the new one. The
        // other way round both would be the same, and no command would be noticed.
        this.tab.update((state) => playState(state, this.setting(), setting));
        this.setting.set(setting);
      });
  }

  changeTrack(track: Track): void {
    // The wish comes before the write, here and in the other setters. Offline, write drops the
    // wish at once; a wish made after that would show a value that was never sent.
    this.track.wish(track);
    this.write('currentTrack', track, this.track);
  }

  changingPitch(value: number): void {
    // Whole steps only. The range is not checked here: stepPitch does it beforehand, and the
    // slider is given the same bounds.
    const pitch = Math.round(value);
    this.pitch.wish(pitch);
    this.write('currentPitch', pitch, this.pitch);
  }

  minusPitch(): void {
    this.stepPitch(-1);
  }

  plusPitch(): void {
    this.stepPitch(1);
  }

  changingVolume(value: number): void {
    const volume = within(value, volumeRange);
    // The wish keeps its fraction while the player gets a whole number: 55.1 is wished and 141
    // written, from 255 × 55 / 100 = 140.25 rounded up.
    this.volume.wish(volume);
    this.write('volume_player', storedVolume(volume), this.volume);
  }

  minusVolume(): void {
    this.stepVolume(-1);
  }

  plusVolume(): void {
    this.stepVolume(1);
  }

  playPause(): void {
    // Both 'restart' and a state not yet known lead to 'play'.
    const tab = this.tab() === 'play' ? 'pause' : 'play';
    // The state moves only if the command was sent, so the button does not change its face
    // offline.
    if (this.command(tab === 'play' ? 'startTrigger' : 'pauseTrigger')) this.tab.set(tab);
  }

  replay(): void {
    if (!this.command('restartTrigger')) return;
    this.tab.set('restart');
    // Only a 'restart' that still stands turns into 'play'. A pause within these 1500 ms, from
    // this phone or another, is left as it is.
    setTimeout(() => this.tab.update((tab) => (tab === 'restart' ? 'play' : tab)), replayMs);
  }

  musicForward(): void {
    this.command('forwardTrigger');
  }

  musicBackward(): void {
    this.command('rewindTrigger');
  }

  private stepPitch(step: number): void {
    const pitch = this.currentPitch();
    if (pitch === undefined) return;
    // Pitch 2 plus 1 is held at 2, and the next line then spares the write.
    const next = within(pitch + step, pitchRange);
    if (next !== pitch) this.changingPitch(next);
  }

  private stepVolume(direction: number): void {
    const volume = this.currentVolume();
    if (volume === undefined) return;
    // On the guests' scale, like the volume it is added to: with a step of 10, a volume of 95 goes
    // up to 100.
    const step = this.setting()?.volume_up_down_value ?? 5;
    const next = within(volume + direction * step, volumeRange);
    if (next !== volume) this.changingVolume(next);
  }

  private command(trigger: keyof LyricsSetting): boolean {
    // What tells others of a command is that the time has changed, so each press needs a new one.
    return this.write(trigger, Date.now());
  }

  /** Whether it is on its way. A command that fails is forgotten: the outlet's own value shows again. */
  private write(field: keyof LyricsSetting, value: Track, wished?: { drop(): void }): boolean {
    // The database would keep it for later, when somebody else may sing.
    if (!isConnected()) {
      wished?.drop();
      this.dialogs.toast({ message: 'swal.Nothing was sent' });
      return false;
    }
    this.database.set(this.here.ofOutlet('lyricsSettings', field), value).catch(() => wished?.drop());
    return true;
  }

  /** Undefined while the outlet's player has not reported at all. */
  private ofRecord<T>(read: (setting: LyricsSetting) => T): T | undefined {
    const setting = this.setting();
    return setting ? read(setting) : undefined;
  }
}
