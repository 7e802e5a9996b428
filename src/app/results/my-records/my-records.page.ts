import { DecimalPipe } from '@angular/common';
import { Component, ElementRef, computed, effect, inject, signal, untracked, viewChild } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { musicalNotes, pause, play } from 'ionicons/icons';
import { map } from 'rxjs';
import { Backend } from '../../core/http/backend';
import { loading } from '../../core/http/loading';
import { Places } from '../../core/navigation/places';
import { Dialogs } from '../../core/overlays/dialogs';
import { injectClose } from '../../core/overlays/sheets';
import { soundRecords } from '../../core/records/sound-records';
import { DataService } from '../../core/session/data.service';
import { Here } from '../../core/session/here';
import { DayPipe } from '../../core/texts/day';
import { SongNames } from '../../core/texts/song-names';
import { Guest } from '../../core/user/guest';
import { PersonalHistoryEntry, Recording, songDays } from '../song-days';
import { PageHeader } from '../../ui/page-header';
import { Picture } from '../../ui/picture';
import { Placeholder } from '../../ui/placeholder';
import { Point } from '../../ui/point';
import { SearchField } from '../../ui/search-field';
import { Recordings, noSound } from '../recording';
import { daysMatching } from './matching';

/** So many grounds take turns behind the player. */
const grounds = 5;

/** The guest's own recordings, to be listened to. */
@Component({
  selector: 'app-my-records',
  imports: [
    DayPipe,
    DecimalPipe,
    IonContent,
    IonIcon,
    PageHeader,
    Picture,
    Placeholder,
    Point,
    SearchField,
    TranslatePipe,
  ],
  templateUrl: './my-records.page.html',
  styleUrl: './my-records.page.css',
})
export class MyRecordsPage {
  private readonly backend = inject(Backend);
  private readonly dialogs = inject(Dialogs);
  private readonly guest = inject(Guest);
  private readonly here = inject(Here);
  private readonly names = inject(SongNames);
  private readonly places = inject(Places);
  private readonly recordings = inject(Recordings);
  private readonly outlets = inject(DataService).franchisesInfo.signal;
  protected readonly user = this.guest.user;
  protected readonly back = injectClose('tabs/home');

  protected readonly recorded = loading(
    () =>
      this.backend.read<unknown>('/api/getPersonalHistory', { country: this.here.country }).pipe(
        map((history) =>
          soundRecords<PersonalHistoryEntry>(history).filter(({ recorded }) => recorded === 1),
        ),
        map((history) => songDays(history, this.names)),
      ),
    this.guest.uid,
  );
  protected readonly keyword = signal('');
  protected readonly filterer = computed(() => daysMatching(this.recorded.value() ?? [], this.keyword()));

  protected readonly selectedRecord = signal<Recording | undefined>(undefined);
  protected readonly isPlaying = signal(false);
  protected readonly position = signal(0);
  protected readonly duration = signal(0);
  protected readonly time = computed(() =>
    clock(this.position() || (this.isPlaying() ? 0 : this.duration())),
  );

  /** A recording that is chosen for the first time brings the next ground. */
  private readonly heard = new Set<string>();
  protected readonly ground = signal(0);

  private readonly audio = viewChild.required<ElementRef<HTMLAudioElement>>('audio');

  constructor() {
    addIcons({ musicalNotes, pause, play });
    effect(() => {
      const latest = this.recorded.value()?.[0]?.songs[0];
      if (latest) untracked(() => void this.load(latest));
    });
  }

  protected async selectRecord(record: Recording): Promise<void> {
    if (await this.load(record)) this.start();
  }

  protected togglePlay(): void {
    const player = this.audio().nativeElement;
    if (player.paused) this.start();
    else player.pause();
  }

  /** A recording that is streamed has no end before it came. */
  protected keepDuration(seconds: number): void {
    this.duration.set(Number.isFinite(seconds) ? seconds : 0);
  }

  protected toHistory(): void {
    void this.places.open('song-history');
  }

  protected outletOf({ location }: Recording): string {
    return this.outlets().find(({ id }) => id === location)?.name ?? '';
  }

  /** Whether the recording is still the chosen one, and can be played. Until then nothing is to be heard. */
  private async load(record: Recording): Promise<boolean> {
    const player = this.audio().nativeElement;
    this.selectedRecord.set(record);
    if (!this.heard.has(record.key)) this.ground.update((ground) => (ground + 1) % grounds);
    this.heard.add(record.key);
    player.pause();
    player.removeAttribute('src');
    this.position.set(0);
    this.duration.set(0);

    const link = await this.recordings.link({ ...record, uid: this.guest.uid() ?? '' });
    if (this.selectedRecord() !== record) return false;
    if (link) player.src = link;
    else this.tellSilence();
    return !!link;
  }

  private start(): void {
    const player = this.audio().nativeElement;
    if (!player.src) return this.tellSilence();
    // The element tells of a source that it cannot play.
    player.play().catch(() => player.error || !player.paused || this.tellSilence());
  }

  protected tellSilence(): void {
    this.isPlaying.set(false);
    this.dialogs.toast({ message: noSound, color: 'danger' });
  }
}

/** 75.9 seconds are "1:15". */
function clock(seconds: number): string {
  const whole = Number.isFinite(seconds) ? Math.floor(seconds) : 0;
  return `${Math.floor(whole / 60)}:${String(whole % 60).padStart(2, '0')}`;
}
