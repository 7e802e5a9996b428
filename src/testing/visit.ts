/*
 * Sets the app's services up for a test, with requests that the test answers, a recorded
 * navigation and a database in memory. `beginVisit` comes first, because the other functions use
 * the injector that it configures. After it a test moves about with `goTo`, signs somebody in with
 * `signIn`, and replies to waiting requests with `answer`.
 */
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { Component, Provider } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Router, provideRouter } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { Dialogs } from '../app/core/overlays/dialogs';
import { RealtimeDatabase } from '../app/core/realtime/database';
import { UserInfo } from '../app/core/records/user';
import { DataService } from '../app/core/session/data.service';
import { SessionScope } from '../app/core/session/session-scope';
import { UserLoader } from '../app/core/user/user-loader';
import { apiBaseUrl } from '../environments/environment';
import { FakeDatabase } from './fake-database';
import { settled } from './settled';

/**
 * Stands on all the routes, since what counts is which address is open, not what it shows.
 */
@Component({ template: '' })
class AnyPage {}

const pages = [
  'tabs/home',
  'history-perform',
  'topup-success',
  'transfer-receive',
  'topup-level',
  'my-subscription-detail',
  'login-new',
  'landing',
];

/** The international app stands on Home, and nobody has signed in yet. Tells what opens from then on. */
export async function beginVisit(providers: Provider[] = []) {
  const database = new FakeDatabase();
  const opened: string[] = [];
  // Only forward steps are noted in `opened`, and they really move the router. `goTo` speaks to
  // the router directly, so its moves are not noted.
  const nav = {
    navigateForward: (url: string) => {
      opened.push(url);
      return TestBed.inject(Router).navigateByUrl(url);
    },
    navigateRoot: () => undefined,
  };
  // The test's own providers come last, because the last one given for a token wins; so a test can
  // replace any of these.
  TestBed.configureTestingModule({
    providers: [
      provideHttpClient(),
      provideHttpClientTesting(),
      provideRouter(pages.map((path) => ({ path, component: AnyPage }))),
      { provide: NavController, useValue: nav },
      { provide: Dialogs, useValue: { message: vi.fn() } },
      { provide: RealtimeDatabase, useValue: database },
      ...providers,
    ],
  });
  const store = TestBed.inject(DataService);
  TestBed.inject(SessionScope).begin();
  await goTo('tabs/home');
  return { database, opened, store };
}

export async function goTo(path: string): Promise<void> {
  await TestBed.inject(Router).navigateByUrl(path);
  await settled();
}

/**
 * Replies to all requests waiting for exactly this address, any query included, and does nothing
 * if there are none. Cancelled ones are left out, because flushing them throws.
 */
export function answer(path: string, reply: object): void {
  TestBed.inject(HttpTestingController)
    .match(apiBaseUrl + path)
    .filter((request) => !request.cancelled)
    .forEach((request) => request.flush(reply));
}

/**
 * The loading has to come first, as `answer` reaches only requests that have already been sent.
 */
export function signIn(user: UserInfo): void {
  TestBed.inject(UserLoader).loadUser('malaysia');
  answer('/api/getUserInfo2', { success: 1, data: user });
}
