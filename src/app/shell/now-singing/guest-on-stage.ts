import { DestroyRef, Injectable, computed, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import { combineLatest, debounce, distinctUntilChanged, filter, finalize, map, of, timer } from 'rxjs';
import { Edition } from '../../core/edition';
import { Dialogs } from '../../core/overlays/dialogs';
import { leaveOverlays } from '../../core/overlays/overlay';
import { isCovered } from '../../core/overlays/page-lock';
import { Sheets } from '../../core/overlays/sheets';
import { restTaps } from '../../core/overlays/stray-taps';
import { oneAtATime } from '../../core/one-at-a-time';
import { SongNames } from '../../core/texts/song-names';
import { forgetWish } from '../../shared/gifts/asking';
import { OutletQueue } from '../../shared/outlet/outlet-queue';
import { StageEntry } from '../../shared/outlet/stage-entry';
import { Places } from '../../core/navigation/places';
import { Singing } from '../../core/session/singing';
import { storedText } from '../../device/storage';
import { StageRights, stageRights } from './stage-rights';
import { StageRequests } from '../../shared/outlet/stage-requests';
import { Phase, TurnStep, Turn, lookAtStage, take } from './turn';

/** How long a singer waits for the outlet to say whether its own player leads; then the phone calls. */
const patience = 10_000;

/** What the phone remembers of a turn when the app is opened again. */
const storedStart = storedText('KStart');
/** The entry that START was pressed for. */
const storedSong = storedText('KStartSong');
const storedSize = storedText('KMini');

const notYou = { icon: 'error', title: 'swal.You are not the one' } as const;
const unsent = { icon: 'error', title: 'swal.Nothing was sent' } as const;

/** The song on stage, as far as it is this guest's matter. Lives as long as the visit to the outlet. */
@Injectable()
export class GuestOnStage {
  private readonly edition = inject(Edition);
  private readonly songNames = inject(SongNames);
  private readonly dialogs = inject(Dialogs);
  private readonly sheets = inject(Sheets);
  private readonly onStage = inject(OutletQueue).onStage;
  private readonly places = inject(Places);
  private readonly router = inject(Router);
  private readonly requests = inject(StageRequests);
  private readonly singing = inject(Singing);

  readonly entry = signal<StageEntry | undefined>(undefined);
  private readonly turn = signal<Turn | undefined>(undefined);
  private readonly rights = signal<StageRights>({ mine: false, steers: false, calls: false });

  /** The phone calls the guest on stage. */
  readonly calls = computed(() => this.rights().calls && this.turn()?.phase === 'called');
  /** The phone is the remote control. */
  readonly steers = computed(() => {
    const phase = this.turn()?.phase ?? 'over';
    return this.rights().steers && !this.calls() && phase !== 'leaving' && phase !== 'over';
  });
  /** The song began elsewhere than at the tabs, where the remote control has its place. */
  private readonly isAway = signal(false);
  /** What there is of the remote control: a strip or a page at the tabs, or all of the screen, whatever lies below. */
  readonly size = computed(() => {
    if (!this.steers()) return undefined;
    if (this.turn()!.minimized) return 'strip';
    return this.isAway() ? 'screen' : 'page';
  });
  readonly starting = signal(false);
  readonly song = computed(() => {
    const { song, songName, singerName } = this.entry() ?? {};
    return {
      title: this.songNames.title(song) || songName,
      artist: this.songNames.singer(song) || singerName,
    };
  });

  /** The turns of this visit that the guest has begun or given up. */
  readonly begun = new Set<string>();

  readonly startSinging = oneAtATime(async () => {
    const entry = this.entry();
    if (!entry) return;
    if (!this.rights().mine) return this.dialogs.message(notYou);
    this.starting.set(true);
    const answer = await this.requests.start(this.turn()?.phase === 'called');
    this.starting.set(false);
    // Without an answer nothing has changed, and the singer may press again.
    if (answer === 'unsent') return this.dialogs.message(unsent);
    if (answer === 'lost') return;
    this.take(answer === 'accepted' ? 'start' : 'end', entry.key);
    if (answer === 'refused') void this.dialogs.message(notYou);
  });

  readonly giveup = oneAtATime(async () => {
    const entry = this.entry();
    if (!entry) return;
    const sure = await this.dialogs.confirm({
      icon: 'warning',
      title: 'swal.Confirmation',
      text: 'swal.Do you want to give up',
      yes: 'tabs.give up',
      no: 'tabs.Keep my song',
      grave: true,
      until: this.onStage.pipe(filter((next) => next?.key !== entry.key)),
    });
    if (!sure) return;
    if (this.entry()?.key !== entry.key) return;
    this.take('leave', entry.key);
    const answer = await this.requests.giveUp(entry);
    const done = answer === 'accepted';
    this.take(done ? 'end' : 'stay', entry.key);
    // A song that has left the stage is given up, whatever became of the answer.
    if (!done && this.entry()?.key === entry.key)
      void this.dialogs.message(answer === 'unsent' ? unsent : notYou);
  });

  /** The report is about the song that was on stage when the guest began it. */
  readonly report = oneAtATime(async () => {
    const entry = this.entry()!;
    const reason = await this.sheets.open(() => import('./report-sheet').then((m) => m.ReportSheet));
    if (!reason) return;
    const answer = await this.requests.report(entry, reason);
    // Nobody waits for the answer to a report.
    if (answer === 'lost') return;
    const text = 'swal.Your problem has been reported to KARVIO';
    void this.dialogs.message(
      answer === 'accepted'
        ? { icon: 'success', title: 'swal.Thank You', text }
        : { icon: 'error', title: 'swal.Something Went Wrong' },
    );
  });

  constructor() {
    const { store, user } = this.edition;
    const isChina = this.edition.is('china');
    const uid = user.pipe(
      map((record) => String(record.uid ?? '')),
      filter(Boolean),
      distinctUntilChanged(),
    );
    const settings = store.outletSettings.pipe(
      debounce((known) => (isChina || Object.keys(known).length ? of(true) : timer(patience))),
    );
    const { onStage } = this;
    combineLatest([onStage, uid])
      .pipe(
        map(([entry, id]) => !!entry?.performers.some((singer) => singer.uid === id)),
        distinctUntilChanged(),
        finalize(() => this.singing.update(false)),
        takeUntilDestroyed(),
      )
      .subscribe(this.singing.update);
    inject(DestroyRef).onDestroy(() => this.singing.updateCalled(false));
    combineLatest([onStage, uid, settings])
      .pipe(takeUntilDestroyed())
      .subscribe(([entry, id, known]) => this.look(entry, stageRights(entry, id, known, isChina)));
  }

  isMine(phase: Phase): boolean {
    const turn = this.turn();
    return !!turn?.mine && turn.phase === phase;
  }

  minimization(): void {
    const turn = this.turn();
    if (!turn) return;
    storedSize.write(String(!turn.minimized));
    this.turn.set({ ...turn, minimized: !turn.minimized });
    this.isAway.set(false);
  }

  /** The guest wants to see the page below. */
  minimise(): void {
    if (this.steers() && this.size() !== 'strip') this.minimization();
  }

  async sendGift(): Promise<void> {
    const { key, type, performers } = this.entry()!;
    const query = this.edition.is('china') ? {} : { uid: performers[0]?.uid, key, type };
    if (this.isAway()) {
      this.minimise();
      await leaveOverlays();
    }
    await this.places.open('gift', query);
  }

  private look(entry: StageEntry | undefined, rights: StageRights): void {
    const before = this.turn();
    const startedSong = storedSong.read();
    // It was over before the guest came back.
    if (startedSong && startedSong !== entry?.key) forget(!entry);
    const memory = {
      started: storedStart.read() === 'false',
      minimized: storedSize.read() !== 'false',
    };
    const turn = lookAtStage(before, { key: entry?.key, mine: rights.mine }, memory);
    this.entry.set(entry);
    this.rights.set(rights);
    this.keep(turn);
    if (turn !== before) this.isAway.set(false);
    if (turn !== before && (before || !turn.mine)) forget(!entry);
  }

  private keep(turn: Turn): void {
    this.turn.set(turn);
    this.singing.updateCalled(this.calls());
    if (turn.key && turn.phase !== 'called') this.begun.add(turn.key);
  }

  private take(step: TurnStep, key: string): void {
    const before = this.turn()!;
    const turn = take(step, key, before);
    this.keep(turn);
    if (turn === before) return;
    if (turn.phase === 'singing') {
      this.isAway.set(isCovered() || !this.router.url.startsWith(`/${this.edition.path('tabs')}/`));
      // The remote control lies where START was.
      restTaps();
    }
    if (turn.phase === 'over') forget(true);
    else {
      storedStart.write('false');
      storedSong.write(key);
    }
  }
}

function forget(gifts: boolean): void {
  storedStart.forget();
  storedSong.forget();
  storedSize.forget();
  if (gifts) forgetWish();
}
