import { Injectable, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { Observable, distinctUntilChanged, map, of, startWith, switchMap } from 'rxjs';
import { Edition } from '../../core/edition';
import { isOn } from '../../core/is-on';
import { LiveValues } from '../../core/realtime/live-values';
import { ChinaDataService } from '../../core/session/china-data.service';
import { OutletQueue } from './outlet-queue';
import { Performer } from './stage-entry';

export interface Scored extends Performer {
  marks: number;
}

const nobody = { name: '', titles: [], badges: [], verified: false };

interface SingerScore {
  singer?: string;
  picture?: string;
  titlepicture?: string;
  marks?: number;
}

/** What the song on stage has earned so far. */
@Injectable()
export class StageScores {
  private readonly isChina = inject(Edition).is('china');
  private readonly live = inject(LiveValues);
  private readonly queue = inject(OutletQueue);

  private readonly settings = toSignal<unknown>(inject(Edition).store.showMarks);
  readonly shown = computed(() => {
    const settings = this.settings();
    // Abroad one switch can stand for all of them.
    return (!this.isChina && isOn(settings)) || Object(settings).selfMarks === true;
  });

  private readonly entry = toSignal(this.queue.onStage);
  private readonly mark = toSignal(this.ofOutlet<{ marks?: number }>('currentMark'));
  /** By uid. A new song begins without any. */
  private readonly scores = toSignal(
    this.queue.onStage.pipe(
      map((entry) => entry?.key ?? ''),
      distinctUntilChanged(),
      switchMap((key) =>
        key ? this.ofOutlet<Record<string, SingerScore>>('SongScore', key, 'singers') : of(null),
      ),
    ),
  );
  private readonly chinaMarks = inject(ChinaDataService).currentMarks.signal;

  /** Everybody on stage, with what each has got. The queue may lack singers of a group, and so may the marks. */
  readonly singers = computed<Scored[]>(() => {
    const { card, performers = [] } = this.entry() ?? {};
    const scores = this.scores() ?? {};
    const marks = this.chinaMarks();
    const uids = card === 'group' ? Object.keys(scores) : [];
    const singers = [
      ...uids.map((uid) => performers.find((singer) => singer.uid === uid) ?? { ...nobody, uid }),
      ...performers.filter(({ uid }) => !uids.includes(uid)),
    ];
    return singers.map((singer) => scored(singer, scores[singer.uid], marks[singer.uid]));
  });
  /** What all of them have got together. */
  readonly sum = computed(() => {
    const marks = this.isChina
      ? Object.values(this.chinaMarks())
      : Object.values(this.scores() ?? {}).map((score) => score.marks);
    return marks.reduce<number>((sum, one) => sum + (Number(one) || 0), 0);
  });
  /** The running mark of the song. */
  readonly total = computed(() => (this.isChina ? this.sum() : (this.mark()?.marks ?? 0)));

  /** The singers of an entry, each with what they have got. */
  withMarks(performers: Performer[] = []): Scored[] {
    return performers.map((one) => this.singers().find(({ uid }) => uid === one.uid) ?? { ...one, marks: 0 });
  }

  /** Of one singer, or of all. Only singers of some groups have marks of their own. */
  of(choice: string): number {
    const { type, performers = [] } = this.entry() ?? {};
    const each = this.isChina ? performers.length > 1 : type === 'multi';
    if (!each) return this.total();
    return this.singers().find(({ uid }) => uid === choice)?.marks ?? this.sum();
  }

  private ofOutlet<T>(...keys: string[]): Observable<T | null> {
    return this.isChina ? of(null) : this.live.ofOutlet<T>(...keys).pipe(startWith<T | null>(null));
  }
}

function scored(singer: Performer, score: SingerScore = {}, marks: unknown): Scored {
  return {
    ...singer,
    name: singer.name || (score.singer ?? ''),
    picture: singer.picture ?? score.picture,
    titles: singer.titles.length || !score.titlepicture ? singer.titles : [score.titlepicture],
    marks: Number(score.marks ?? marks) || 0,
  };
}
