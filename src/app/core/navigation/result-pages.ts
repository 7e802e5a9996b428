import { Injectable, computed, inject, signal } from '@angular/core';
import { Router, isActive } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import {
  Subject,
  concatMap,
  interval,
  map,
  merge,
  of,
  startWith,
  switchMap,
  takeWhile,
  tap,
  timer,
} from 'rxjs';
import { loggable } from '../http/api-reply';
import { answerOf } from '../http/backend';
import { openSheets } from '../overlays/page-lock';
import { Sheets } from '../overlays/sheets';
import { restTaps } from '../overlays/stray-taps';
import { SessionScope } from '../session/session-scope';
import { Singing } from '../session/singing';
import { pastEntrance } from './past-entrance';
import { Pause } from './pause';
import { QueryValues, routeUrl } from './route-url';

/** In this order they come: what the guest has just paid or sent, how their song went, and whatever else is new. */
const kinds = ['deed', 'song', 'news'] as const;

interface Turn {
  page: string;
  url: string;
  kind: (typeof kinds)[number];
  isDue?: () => Promise<boolean>;
  opened: Promise<boolean>;
  settle: (isOpen: boolean) => void;
}

/** So long a song's own result, or an answer on whether a page is still due, may take until others go first. */
const patienceMs = 2_000;
/** While one waits, so often it is seen whether the guest is free. */
const lookMs = 500;

const tabs = /^\/(china-)?tabs\//;
const checkIn = /^\/(china-)?landing$/;

/** Opens the pages that tell the guest of a payment, a song, a gift or a new level, one after the other. */
@Injectable({ providedIn: 'root' })
export class ResultPages {
  private readonly nav = inject(NavController);
  private readonly pause = inject(Pause);
  private readonly router = inject(Router);
  private readonly scope = inject(SessionScope);
  private readonly sheets = inject(Sheets);

  private readonly line = signal<Turn[]>([]);
  private readonly joined = new Subject<void>();
  private sings = false;
  private path = '';
  /** The page that was opened last, until the guest is back where it came, or at the tabs. */
  private shown?: { path: string; over: string };
  /** It has just been closed, and the next one follows. */
  private goesOn = false;

  private readonly opening = signal<Turn | undefined>(undefined);
  /** How many are still to come. */
  readonly waiting = computed(() => this.line().filter((turn) => turn !== this.opening()).length);

  constructor() {
    const sings$ = inject(Singing).isOn.pipe(
      switchMap((sings, index) => (sings || !index ? of(sings) : timer(patienceMs).pipe(map(() => false)))),
      tap((sings) => (this.sings = sings)),
    );
    const waits$ = this.joined.pipe(
      switchMap(() =>
        interval(lookMs).pipe(
          startWith(0),
          takeWhile(() => this.line().length > 0),
        ),
      ),
    );
    merge(sings$, waits$, pastEntrance(this.router).pipe(tap((path) => this.stand(path))))
      .pipe(concatMap(() => this.openNext()))
      .subscribe();
  }

  /**
   * Resolves with whether the page has opened; what still waits when the session ends has not. `isDue` is asked when its
   * turn has come. What is announced twice opens once.
   */
  open(
    page: string,
    query?: QueryValues,
    { kind = 'news', isDue }: Partial<Pick<Turn, 'kind' | 'isDue'>> = {},
  ): Promise<boolean> {
    const url = routeUrl(page, query);
    if (isActive(url, this.router, exactly)()) return Promise.resolve(true);
    const same = this.line().find((turn) => turn.url === url);
    if (same) return same.opened;
    let settle: Turn['settle'] = () => undefined;
    const opened = new Promise<boolean>((resolve) => (settle = resolve));
    const turn = { page, url, kind, isDue, opened, settle };
    this.line.update((line) => kinds.flatMap((one) => [...line, turn].filter((other) => other.kind === one)));
    this.scope.add(() => this.leave(turn, false));
    this.joined.next();
    return opened;
  }

  /** Whether the last page has come over one of the tabs. */
  isOverTabs(): boolean {
    return !this.shown || tabs.test(this.shown.over);
  }

  private stand(path: string): void {
    this.path = path;
    this.goesOn = !!this.shown && (path === this.shown.over || tabs.test(path));
    if (this.goesOn) this.shown = undefined;
  }

  private mayOpen({ page, kind }: Turn): boolean {
    // The next step there would sweep it away, unread.
    if (!this.path || checkIn.test(this.path)) return false;
    const isRead = this.path === `/${page}` || this.path === this.shown?.path;
    // What is paid comes at once. Below a sheet nobody reads, and there the same may lie open to be paid again.
    if (kind === 'deed') return !isRead || openSheets().length > 0;
    if (isRead || this.shown || this.sings) return false;
    // The next of several pages follows at once; the first one waits until the guest is free.
    return this.goesOn || this.pause.isOn();
  }

  private async openNext(): Promise<void> {
    const turn = this.line().find((one) => this.mayOpen(one));
    if (!turn) return void (this.goesOn = false);
    const over = this.shown?.over ?? this.path;
    let isOpen = false;
    try {
      if (!turn.isDue || (await answerOf(turn.isDue(), patienceMs).catch(() => true))) {
        // The guest may have gone on meanwhile.
        if (!this.mayOpen(turn)) return;
        if (turn.kind === 'deed') await this.sheets.closeAll();
        // The session may have ended meanwhile.
        if (!this.line().includes(turn)) return;
        this.opening.set(turn);
        isOpen = await this.show(turn.url);
        // The guest has tapped elsewhere while it loaded: it comes once they are there.
        if (!isOpen) return;
        this.shown = { path: `/${turn.page}`, over };
      }
    } catch (error) {
      console.warn('A result did not open.', loggable(error));
    }
    this.leave(turn, isOpen);
    this.joined.next();
  }

  private async show(url: string): Promise<boolean> {
    const stop = restOnArrival();
    let isOpen = false;
    try {
      isOpen = await this.nav.navigateForward(url);
    } finally {
      if (!isOpen) stop();
    }
    return isOpen;
  }

  private leave(turn: Turn, isOpen: boolean): void {
    this.line.update((line) => line.filter((other) => other !== turn));
    turn.settle(isOpen);
  }
}

/** A tap of the new page's first moment was meant for the one before, which may itself be just arriving. */
function restOnArrival(): () => void {
  const former = [...document.querySelectorAll('.ion-page')];
  const rest = ({ target }: Event) => {
    if (former.includes(target as Element)) return;
    stop();
    restTaps();
  };
  const stop = () => removeEventListener('ionViewDidEnter', rest, { capture: true });
  addEventListener('ionViewDidEnter', rest, { capture: true });
  return stop;
}

const exactly = {
  paths: 'exact',
  queryParams: 'exact',
  matrixParams: 'ignored',
  fragment: 'ignored',
} as const;
