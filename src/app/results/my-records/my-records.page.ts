/*
 * Loads the guest's history, keeps the entries that have a recording, groups them by day and
 * narrows the days by a typed keyword. One record at a time is selected for the player: the first
 * of the first day through an effect once the list is there, and later whichever is tapped. Both
 * ways end in show, which also moves the ground on, but only a tap sets isChosen.
 */
import { DecimalPipe } from '@angular/common';
import { Component, computed, effect, inject, signal, untracked } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { musicalNotes } from 'ionicons/icons';
import { map } from 'rxjs';
import { Backend } from '../../core/http/backend';
import { loading } from '../../core/http/loading';
import { isOn } from '../../core/is-on';
import { Places } from '../../core/navigation/places';
import { injectClose } from '../../core/overlays/sheets';
import { soundRecords } from '../../core/records/sound-records';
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
import { Recorded } from '../recording';
import { RecordingPlayer } from '../recording-player';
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
    RecordingPlayer,
    SearchField,
    TranslatePipe,
  ],
  templateUrl: './my-records.page.html',
  styleUrl: './my-records.page.css',
})
export class MyRecordsPage {
  private readonly backend = inject(Backend);
  private readonly guest = inject(Guest);
  private readonly here = inject(Here);
  private readonly names = inject(SongNames);
  private readonly places = inject(Places);
  protected readonly user = this.guest.user;
  protected readonly back = injectClose('tabs/home');

  /**
   * Entries without a recording are dropped before songDays groups them, so a day on which nothing
   * was recorded does not turn up as an empty day.
   */
  protected readonly recorded = loading(
    () =>
      this.backend.read<unknown>('/api/getPersonalHistory', { country: this.here.country }).pipe(
        map((history) =>
          soundRecords<PersonalHistoryEntry>(history).filter(({ recorded }) => isOn(recorded)),
        ),
        map((history) => songDays(history, this.names)),
      ),
    this.guest.uid,
  );
  protected readonly keyword = signal('');
  /**
   * Until the history is there, the list is empty. An empty keyword is contained in every title,
   * so all songs stay until the guest types.
   */
  protected readonly filterer = computed(() => daysMatching(this.recorded.value() ?? [], this.keyword()));

  /** Each tap makes a new one, so that the player begins anew. */
  protected readonly selectedRecord = signal<(Recording & Recorded) | undefined>(undefined);
  /** The latest recording is there by itself, but plays only after a tap. */
  protected readonly isChosen = signal(false);

  /** A recording that is chosen for the first time brings the next ground. */
  private readonly heard = new Set<string>();
  protected readonly ground = signal(0);

  constructor() {
    addIcons({ musicalNotes });
    // The method show reads the uid and updates the ground. Untracked keeps those signals from
    // triggering the effect, so only a change of the loaded list selects its first song again.
    effect(() => {
      const latest = this.recorded.value()?.[0]?.songs[0];
      if (latest) untracked(() => this.show(latest));
    });
  }

  protected selectRecord(record: Recording): void {
    this.isChosen.set(true);
    this.show(record);
  }

  protected toHistory(): void {
    void this.places.open('song-history');
  }

  protected outletOf({ location }: Recording): string {
    return this.here.outlet(location)?.name ?? '';
  }

  private show(record: Recording): void {
    // The path of a sound file contains the singer's uid, which a Recording lacks, so the guest's
    // own is added to the copy.
    this.selectedRecord.set({ ...record, uid: this.guest.uid() ?? '' });
    // The first record shown takes ground 1, the fourth ground 4 and the fifth ground 0 again. One
    // that is already in heard leaves the ground as it is.
    if (!this.heard.has(record.key)) this.ground.update((ground) => (ground + 1) % grounds);
    this.heard.add(record.key);
  }
}
