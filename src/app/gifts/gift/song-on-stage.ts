import { Injectable, Signal, computed, effect, inject, linkedSignal, signal, untracked } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import { map, merge, timer } from 'rxjs';
import { ApiReply, accepted } from '../../core/http/api-reply';
import { Backend } from '../../core/http/backend';
import { loading } from '../../core/http/loading';
import { Places } from '../../core/navigation/places';
import { stillHere } from '../../core/navigation/still-here';
import { ChinaSongQueueItem } from '../../core/records/outlet';
import { soundRecords } from '../../core/records/sound-records';
import { ChinaDataService } from '../../core/session/china-data.service';
import { DataService } from '../../core/session/data.service';
import { Languages } from '../../core/texts/languages';
import { Milestones, nextBurst } from '../bursts';
import { everybody, isForAll } from '../../shared/gifts/recipients';
import { OutletQueue } from '../../shared/outlet/outlet-queue';
import { StageEntry, chinaStageEntry } from '../../shared/outlet/stage-entry';
import { Scored, StageScores } from '../../shared/outlet/stage-scores';
import { Supporter } from '../supporter';

/** Who sings, what that has earned, and whom of them the next gift is for. */
@Injectable()
export abstract class SongOnStage {
  protected readonly scores = inject(StageScores);

  /** Until then, what depends on the song would move what a thumb is aiming at. */
  abstract readonly isKnown: Signal<boolean>;
  abstract readonly entry: Signal<StageEntry | undefined>;
  abstract readonly singers: Signal<Scored[]>;
  abstract readonly supporters: Signal<Supporter[]>;
  /** The marks at which the outlet's screen bursts next. */
  abstract readonly burst: Signal<number | undefined>;
  readonly sum = this.scores.sum;
  readonly marksShown = this.scores.shown;

  private readonly key = computed(() => this.entry()?.key);
  /** The guest's choice holds as long as the song does. */
  readonly choice = linkedSignal<string | undefined, string>({
    source: this.key,
    computation: (key, former) => (key ? everybody(untracked(this.entry)) : (former?.value ?? '')),
  });

  /** Of whoever is chosen. One singer of several has marks of their own. */
  readonly marks = computed(() => {
    const { card } = this.entry() ?? {};
    const one = this.singers().find(({ uid }) => uid === this.choice());
    return one && !isForAll(this.choice()) && this.countsEach(card) ? one.marks : this.scores.total();
  });

  protected abstract countsEach(card?: string): boolean;

  /** A gift has changed who has given how much. */
  refresh(): void {}
}

@Injectable()
export class InternationalSongOnStage extends SongOnStage {
  private readonly onStage = inject(OutletQueue).onStage;
  readonly entry = toSignal(this.onStage);
  readonly isKnown = toSignal(merge(this.onStage, timer(3000)).pipe(map(() => true)), {
    initialValue: false,
  });
  readonly singers = this.scores.singers;
  readonly supporters = signal([]);

  private readonly tiers = inject(DataService).franchisestierSubscribe.signal;
  readonly burst = computed(() => {
    const { levels = {}, frequency } = this.tiers() || {};
    const scores = soundRecords<{ score: number }>(levels, 'score').map(({ score }) => score);
    return nextBurst({ scores, frequency }, this.sum(), false);
  });

  protected countsEach(card?: string): boolean {
    return card === 'group';
  }
}

type StageSong = ChinaSongQueueItem & { gifters?: Supporter[]; additionaldata?: { name?: string } };

/** The backend tells who is on stage, together with those who have given. */
@Injectable()
export class ChinaSongOnStage extends SongOnStage {
  private readonly data = inject(ChinaDataService);
  private readonly backend = inject(Backend);
  private readonly languages = inject(Languages);
  private readonly queue = this.data.currentSongList.signal;

  private readonly song = loading(
    () =>
      this.backend.readReply<ApiReply<StageSong>>(
        '/user/getCurrentSong',
        {},
        { here: true, verdict: 'ignored' },
      ),
    computed(() => this.queue()[0]?.key ?? 'unknown'),
  );
  private readonly reply = this.song.value;
  readonly isKnown = computed(() => this.song.state() !== 'loading');

  readonly entry = computed(() => {
    const { data } = this.reply() ?? {};
    if (!data) return undefined;
    const name = data.additionaldata?.name ?? data.name;
    return chinaStageEntry({ ...data, name }, this.languages.current());
  });
  readonly singers = computed(() => {
    const marks = this.data.currentMarks.signal();
    const performers = this.entry()?.performers ?? [];
    return performers.map((singer) => ({ ...singer, marks: Number(marks[singer.uid]) || 0 }));
  });
  readonly supporters = computed(() => this.reply()?.data?.gifters ?? []);

  private readonly milestones = this.data.mileStonesInfo.signal;
  readonly burst = computed(() => {
    const { scores = [], frequency } = this.milestones() as Partial<Milestones>;
    return nextBurst({ scores, frequency }, this.sum(), true);
  });

  constructor() {
    super();
    const isHere = stillHere(inject(Router));
    const places = inject(Places);
    // There is nobody to cheer for. Whoever has gone on to the shop is left in peace.
    effect(() => {
      const reply = this.reply();
      if (reply && !(accepted(reply) && reply.data) && isHere()) void places.goHome();
    });
  }

  protected countsEach(): boolean {
    return this.singers().length > 1;
  }

  override refresh(): void {
    this.song.again();
  }
}
