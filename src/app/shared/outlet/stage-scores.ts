import { Injectable, computed, inject } from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { map, of, startWith, switchMap } from 'rxjs';
import { Edition } from '../../core/edition';
import { isOn } from '../../core/is-on';
import { LiveValues } from '../../core/realtime/live-values';
import { ChinaDataService } from '../../core/session/china-data.service';
import { DataService } from '../../core/session/data.service';
import { OutletQueue } from './outlet-queue';
import { Performer } from './stage-entry';

interface Scored extends Performer {
  marks: number;
}

interface SingerScore {
  uid?: string;
  singer?: string;
  picture?: string;
  marks?: number;
}

/** What the song on stage has earned so far. Whoever shows it provides it, and listens only as long. */
@Injectable()
export class StageScores {
  private readonly isChina = inject(Edition).is('china');
  private readonly live = inject(LiveValues);
  private readonly onStage = toSignal(inject(OutletQueue).onStage);

  private readonly settings = toSignal<unknown>(inject(Edition).store.showMarks);
  readonly shown = computed(() => {
    const settings = this.settings();
    return isOn(settings) || Object(settings).selfMarks === true;
  });

  private readonly sum = inject(DataService).markInfo.signal;
  private readonly bySinger = inject(ChinaDataService).currentMarks.signal;
  readonly total = computed(() =>
    this.isChina
      ? Object.values(this.bySinger()).reduce<number>((sum, marks) => sum + (Number(marks) || 0), 0)
      : this.sum(),
  );

  /** Internationally the singers of a group have their marks in a place of its own. */
  private readonly group = toSignal(
    toObservable(computed(() => (this.onStage()?.card === 'group' ? this.onStage()!.key : ''))).pipe(
      switchMap((key) => (key && !this.isChina ? this.scoresOf(key) : of([]))),
    ),
    { initialValue: [] },
  );

  readonly singers = computed<Scored[]>(() => {
    if (this.group().length) return this.group();
    const marks = this.bySinger();
    const performers = this.onStage()?.performers ?? [];
    return performers.map((singer) => ({ ...singer, marks: Number(marks[singer.uid]) || 0 }));
  });

  private scoresOf(key: string) {
    return this.live.ofOutlet<Record<string, SingerScore>>('SongScore', key, 'singers').pipe(
      map((scores) => Object.entries(scores ?? {}).map(([uid, score]) => scored(uid, score))),
      startWith([]),
    );
  }
}

function scored(uid: string, score: SingerScore): Scored {
  return {
    uid: score.uid ?? uid,
    name: score.singer ?? '',
    picture: score.picture,
    titles: [],
    badges: [],
    verified: false,
    marks: score.marks ?? 0,
  };
}
