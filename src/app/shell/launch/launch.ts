import { Location } from '@angular/common';
import { Injectable, inject, signal } from '@angular/core';
import { NavigationStart, Router } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import {
  EMPTY,
  Observable,
  Subject,
  filter,
  forkJoin,
  ignoreElements,
  map,
  merge,
  of,
  race,
  switchMap,
  take,
  tap,
  timer,
} from 'rxjs';
import { TokenService } from '../../core/account/token.service';
import { Dialogs, Message } from '../../core/overlays/dialogs';
import { routeUrl } from '../../core/navigation/route-url';
import { Edition } from '../../core/edition';
import { DataService } from '../../core/session/data.service';
import { resumed$ } from '../../device/app-state';
import { reconnected$ } from '../../device/network';
import { orTrouble } from './completion';
import { pageComesUpMs } from './first-page';
import { LaunchEvent, LaunchState, Notice, mayBeCovered, next } from './launch-state';
import { Place, isLedOn, placeOf } from './place';
import { SessionStart } from './session-start';

/** From each failure on the start page to the next try. After the last it takes a tap, or a connection. */
const pauses = [2_000, 7_000, 12_000, 17_000];
/** The guest overlay goes at the latest. By then every request of a sign-in has been answered, or given up. */
const signInLimit = 60_000;
/** The overlay's last light takes less, or cannot be shown. */
const lightLimit = 3_000;

const notices: Record<Notice, Message> = {
  wentWrong: { icon: 'error', title: 'swal.Something Went Wrong' },
  sessionOver: { icon: 'info', title: 'login-landing.Please sign in again' },
};

/** Leads a guest to the check-in page: does what the states of `launch-state.ts` ask for. */
@Injectable({ providedIn: 'root' })
export class Launch {
  private readonly location = inject(Location);
  private readonly nav = inject(NavController);
  private readonly router = inject(Router);
  private readonly tokens = inject(TokenService);
  private readonly sessions = inject(SessionStart);
  private readonly data = inject(DataService);
  private readonly edition = inject(Edition);
  private readonly dialogs = inject(Dialogs);

  readonly state = signal<LaunchState>({ name: 'starting' });
  /** The start page asks to be led on. */
  readonly tryAgain = new Subject<void>();
  /** The guest overlay has shown its last light, or cannot. */
  readonly lightIsOpen = new Subject<void>();

  private readonly entered = new Subject<LaunchState>();

  /** The edition is settled: from now on every sign-in and every sign-out is followed. */
  start(): void {
    const tell = (event: LaunchEvent) => this.tell(event);
    this.entered.pipe(switchMap((state) => this.serve(state).pipe(orTrouble()))).subscribe(tell);
    this.tokens.onLogout(() => tell({ name: 'signedOut' }));
    this.data.guestLoading$.subscribe((overlay) => {
      if (overlay === 'guest_loading_show') tell({ name: 'covered' });
      if (overlay === 'guest_loading_hide') tell({ name: 'uncovered' });
    });
    merge(this.edition.store.loginInfo, this.tryAgain)
      .pipe(map(() => this.whoIsHere()))
      .subscribe(tell);
  }

  private tell(event: LaunchEvent): void {
    const former = this.state();
    const state = next(former, event);
    if (state === former) return;
    this.state.set(state);
    this.entered.next(state);
    if (mayBeCovered(former) && !mayBeCovered(state)) this.data.setGuestLoading('guest_loading_hide');
  }

  /** What comes of a state. Leaving it ends what it started, also an answer that is still out. */
  private serve(state: LaunchState): Observable<LaunchEvent> {
    switch (state.name) {
      case 'completing':
        return this.sessions.run(state.place);
      case 'failed':
        return this.nextTry(pauses[state.tries - 1]);
      case 'signIn':
        if (state.notice) void this.dialogs.message(notices[state.notice]);
        return merge(state.isOpen ? EMPTY : this.open(this.tokens.signInRoute()), this.staysOut()).pipe(
          ignoreElements(),
        );
      case 'signingIn':
        return timer(signInLimit).pipe(map(() => ({ name: 'failed', trouble: 'unanswered' })));
      case 'form':
        return merge(this.openForm(state.actions, state.place), this.serveUser()).pipe(ignoreElements());
      case 'verification':
        return merge(this.open('china-verification'), this.serveUser()).pipe(ignoreElements());
      case 'opening':
        return this.openCheckIn(state.place);
      case 'arrived':
        return this.serveUser().pipe(ignoreElements());
      case 'starting':
        return EMPTY;
    }
  }

  /** A browser's way back still knows the pages of the session that has ended. */
  private staysOut(): Observable<unknown> {
    return this.router.events.pipe(
      filter((event) => event instanceof NavigationStart && event.navigationTrigger === 'popstate'),
      filter(() => placeOf(this.location.path()) === 'inside'),
      switchMap(() => this.open(this.tokens.signInRoute())),
    );
  }

  private whoIsHere(): LaunchEvent {
    const place = placeOf(this.location.path());
    return { name: this.tokens.hasSession ? 'session' : 'noSession', place };
  }

  /** A phone that finds a network, or wakes up, tries at once. */
  private nextTry(pause?: number): Observable<LaunchEvent> {
    return merge(pause ? timer(pause) : EMPTY, reconnected$, resumed$).pipe(
      take(1),
      map(() => this.whoIsHere()),
    );
  }

  /** It stands at once: the guest has waited long enough. */
  private open(page: string): Promise<unknown> {
    return this.nav.navigateRoot(page, { animated: false });
  }

  /** Whoever was in the app already finds the page below again. */
  private openForm(action: string[], place: Place): Promise<unknown> {
    const url = routeUrl('form', { action });
    return isLedOn(place) ? this.open(url) : this.nav.navigateForward(url, { replaceUrl: true });
  }

  /** The page loads while the overlay shows its last light. */
  private openCheckIn(place: Place): Observable<LaunchEvent> {
    const isCovered = this.data.getGuestLoading() === 'guest_loading_show';
    const light: Observable<unknown> = isCovered
      ? race(this.lightIsOpen, timer(lightLimit)).pipe(take(1))
      : of(true);
    if (place === 'signIn') this.data.setGuestLoading('guest_loading_dismiss');
    const page = this.open(this.edition.path('landing'));
    return forkJoin([page, light]).pipe(map(() => ({ name: 'opened' })));
  }

  /** The page comes up first. */
  private serveUser(): Observable<unknown> {
    return timer(pageComesUpMs).pipe(tap(() => this.sessions.serveUser()));
  }
}
