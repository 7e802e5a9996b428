import { Injectable, computed, inject, signal } from '@angular/core';
import { Router, isActive } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { Subject, concatMap, map, merge, of, switchMap, tap, timer } from 'rxjs';
import { loggable } from '../http/api-reply';
import { Sheets } from '../overlays/sheets';
import { SessionScope } from '../session/session-scope';
import { Singing } from '../session/singing';
import { pastEntrance } from './past-entrance';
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

/** So long a song's own result may take until other news go first. */
const patienceMs = 2_000;

/** Opens the pages that tell the guest of a payment, a song, a gift or a new level, one after the other. */
@Injectable({ providedIn: 'root' })
export class ResultPages {
  private readonly nav = inject(NavController);
  private readonly router = inject(Router);
  private readonly scope = inject(SessionScope);
  private readonly sheets = inject(Sheets);

  private readonly line = signal<Turn[]>([]);
  private readonly joined = new Subject<void>();
  /** Nothing falls over a singer, but for what the singer has just done. */
  private isFree = true;
  private path = '';
  /** The page that was opened last, until the guest is back where it came, or at the tabs. */
  private shown?: { path: string; over: string };

  private readonly opening = signal<Turn | undefined>(undefined);
  /** How many are still to come. */
  readonly waiting = computed(() => this.line().filter((turn) => turn !== this.opening()).length);

  constructor() {
    const free$ = inject(Singing).isOn.pipe(
      switchMap((sings, index) => (sings || !index ? of(!sings) : timer(patienceMs).pipe(map(() => true)))),
      tap((isFree) => (this.isFree = isFree)),
    );
    merge(free$, this.joined, pastEntrance(this.router).pipe(tap((path) => this.stand(path))))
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

  private stand(path: string): void {
    this.path = path;
    if (path === this.shown?.over || /^\/(china-)?tabs\//.test(path)) this.shown = undefined;
  }

  private mayOpen({ page, kind }: Turn): boolean {
    if (!this.path || this.path === `/${page}` || this.path === this.shown?.path) return false;
    return kind === 'deed' || (this.isFree && !this.shown);
  }

  private async openNext(): Promise<void> {
    const turn = this.line().find((one) => this.mayOpen(one));
    if (!turn) return;
    const over = this.shown?.over ?? this.path;
    let isOpen = false;
    try {
      if (!turn.isDue || (await turn.isDue())) {
        // What was bought may still lie open to be paid again.
        if (turn.kind === 'deed') await this.sheets.closeAll();
        // The session may have ended meanwhile.
        if (!this.line().includes(turn)) return;
        this.opening.set(turn);
        isOpen = await this.nav.navigateForward(turn.url);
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

  private leave(turn: Turn, isOpen: boolean): void {
    this.line.update((line) => line.filter((other) => other !== turn));
    turn.settle(isOpen);
  }
}

const exactly = {
  paths: 'exact',
  queryParams: 'exact',
  matrixParams: 'ignored',
  fragment: 'ignored',
} as const;
