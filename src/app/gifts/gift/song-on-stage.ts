import { Injectable, Signal, computed, effect, inject, linkedSignal, signal, untracked } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import { map, merge, timer } from 'rxjs';
import { ApiReply, accepted } from '../../core/http/api-reply';
import { Backend } from '../../core/http/backend';
import { LoadingState, loading } from '../../core/http/loading';
import { Places } from '../../core/navigation/places';
import { stillHere } from '../../core/navigation/still-here';
import { ChinaSongQueueItem } from '../../core/records/outlet';
import { soundRecords } from '../../core/records/sound-records';
import { ChinaDataService } from '../../core/session/china-data.service';
import { DataService } from '../../core/session/data.service';
import { Languages } from '../../core/texts/languages';
import { Milestones, nextBurst } from '../bursts';
import { Giving } from '../../shared/gifts/giving';
import { everybody } from '../../shared/gifts/recipients';
import { OutletQueue } from '../../shared/outlet/outlet-queue';
import { StageEntry, chinaStageEntry } from '../../shared/outlet/stage-entry';
import { StageScores } from '../../shared/outlet/stage-scores';
import { Supporter } from '../supporter';

/** Who sings, what that has earned, and whom of them the next gift is for. */
@Injectable()
export abstract class SongOnStage {
  protected readonly scores = inject(StageScores);

  abstract readonly state: Signal<LoadingState>;
  abstract readonly entry: Signal<StageEntry | undefined>;
  abstract readonly supporters: Signal<Supporter[]>;
  /** The marks at which the outlet's screen bursts next. */
  abstract readonly burst: Signal<number | undefined>;
  readonly singers = computed(() => this.scores.withMarks(this.entry()?.performers));
  readonly sum = this.scores.sum;
  readonly marksShown = this.scores.shown;

  private readonly key = computed(() => this.entry()?.key);
  /** The guest's choice holds as long as the song does. */
  readonly choice = linkedSignal<string | undefined, string>({
    source: this.key,
    computation: (key, former) => (key ? everybody(untracked(this.entry)) : (former?.value ?? '')),
  });

  /** Of whoever is chosen. */
  readonly marks = computed(() => this.scores.of(this.choice()));

  /** A gift has changed who has given how much. */
  refresh(): void {}
}

@Injectable()
export class InternationalSongOnStage extends SongOnStage {
  private readonly onStage = inject(OutletQueue).onStage;
  readonly entry = toSignal(this.onStage);
  /** Gifts can be sent to an empty stage, too, and to one that nobody can read. */
  readonly state = toSignal(merge(this.onStage, timer(3000)).pipe(map((): LoadingState => 'there')), {
    initialValue: 'loading',
  });
  readonly supporters = signal([]);

  private readonly tiers = inject(DataService).franchisestierSubscribe.signal;
  readonly burst = computed(() => {
    const { levels = {}, frequency } = this.tiers() || {};
    const scores = soundRecords<{ score: number }>(levels, 'score').map(({ score }) => score);
    return nextBurst({ scores, frequency }, this.sum(), false);
  });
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

  /** A singer who has just come on stage is known from the queue until the answer is there. */
  readonly entry = computed(() => {
    const reply = this.reply();
    const known: StageSong | undefined = this.song.state() === 'loading' ? this.queue()[0] : undefined;
    const data = reply && accepted(reply) ? reply.data : known;
    if (!data) return undefined;
    const name = data.additionaldata?.name ?? data.name;
    return chinaStageEntry({ ...data, name }, this.languages.current());
  });
  readonly state = computed(() => (this.entry() ? 'there' : this.song.state()));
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
    const giving = inject(Giving);
    // There is nobody to cheer for. Whoever is being asked, or has gone on to the shop, is left in peace.
    effect(() => {
      const isEmpty = this.reply() && !this.entry()?.performers.length;
      if (isEmpty && !giving.asks() && isHere()) void places.goHome();
    });
  }

  override refresh(): void {
    this.song.again();
  }
}
