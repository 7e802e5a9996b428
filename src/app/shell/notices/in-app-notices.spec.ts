/*
 * Feeds socket frames to InAppNotices and looks at what comes of them: balances in the store, and
 * pages in the router. One Subject stands in for the socket of the edition under test, while the
 * other edition's service is an empty object without frames. The fake NavController notes each
 * address and passes it on to the real router, so a test can read the open page and its query back
 * from the URL. Each test calls start() first, then sends frames, and the session is ended
 * afterwards.
 */
import { provideHttpClient } from '@angular/common/http';
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Router, provideRouter } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { provideIonicAngular } from '@ionic/angular/provide';
import { provideTranslateService } from '@ngx-translate/core';
import { Subject } from 'rxjs';
import { runAs } from '../../../testing/run-as';
import { settled } from '../../../testing/settled';
import { Edition, EditionName } from '../../core/edition';
import { Sheets } from '../../core/overlays/sheets';
import { ChinaSocketService } from '../../core/realtime/china-socket.service';
import { SocketFrame } from '../../core/realtime/raw-socket';
import { WebsocketService } from '../../core/realtime/websocket.service';
import { ChinaDataService } from '../../core/session/china-data.service';
import { SessionScope } from '../../core/session/session-scope';
import { InAppNotices } from './in-app-notices';

@Component({ template: '' })
class AnyPage {}

/**
 * Shared by all tests in here, so a follower left over from an earlier test would still hear the
 * frames of the next one; it is tied to the session, which afterEach ends.
 */
const newFrames = new Subject<SocketFrame>();
let opened: string[];

async function start(edition: EditionName): Promise<void> {
  opened = [];
  const navigateForward = (url: string) => {
    opened.push(url);
    return TestBed.inject(Router).navigateByUrl(url);
  };
  // Only these paths have a route; a notice for any other page leads to a navigation that fails.
  const pages = ['tabs/home', 'transfer-receive', 'topup-level', 'china-topup-success', 'china-topup-level'];
  TestBed.configureTestingModule({
    providers: [
      provideHttpClient(),
      provideIonicAngular(),
      provideTranslateService(),
      provideRouter(pages.map((path) => ({ path, component: AnyPage }))),
      { provide: NavController, useValue: { navigateForward } },
      { provide: Sheets, useValue: { closeAll: async () => undefined } },
      { provide: WebsocketService, useValue: edition === 'international' ? { newFrames } : {} },
      { provide: ChinaSocketService, useValue: edition === 'china' ? { newFrames } : {} },
    ],
  });
  // The edition has to be set before follow() is called, since follow() picks the socket by the
  // edition's name at that moment.
  runAs(edition);
  TestBed.inject(SessionScope).begin().add(TestBed.inject(InAppNotices).follow().subscribe());
  await goTo('tabs/home');
}

async function goTo(path: string): Promise<void> {
  await TestBed.inject(Router).navigateByUrl(path);
  await settled();
}

const query = () => TestBed.inject(Router).parseUrl(TestBed.inject(Router).url).queryParams;

async function notify(type: string, data?: unknown): Promise<void> {
  newFrames.next({ action: 'inappnotification', data: { type, data } });
  await settled();
}

afterEach(() => TestBed.inject(SessionScope).end());

it('books balance changes of the country the user is in', async () => {
  await start('international');
  localStorage.setItem('k_country', 'singapore');
  const book = (type: string, amount: number, more = {}) =>
    newFrames.next({ action: 'point_transaction', data: { type, amount, country: 'singapore', ...more } });
  // 50 - 20 leaves 30 gems: the 7 come from the gift history and the 900 belong to another
  // country, so neither is booked. The last frame has no data at all, is read as an empty object
  // and fails the comparison of countries.
  book('kgem', 50);
  book('kgem', -20);
  book('kgem', 7, { from: 'gifthistory' });
  book('kgem', 900, { country: 'malaysia' });
  book('hpoint', 3);
  newFrames.next({ action: 'point_transaction' });
  const { kgemBalance, kpointBalance, hpointBalance } = TestBed.inject(Edition).store;
  expect([kgemBalance.value, kpointBalance.value, hpointBalance.value]).toEqual([30, 0, 3]);
});

it('hands every character of a notice to its page, and lets none of them reach the address', async () => {
  await start('china');
  const picture = 'https://files.example/a b.png?x=1&kgem=9#y';
  // Put into the address unescaped, this point value would end at the & and bring a second
  // kgem_base of 99. The numbers come back as text, as query values do.
  await notify('topup', { point: '5&kgem_base=99#', kgem_base: 4, kgem_bonus: 1, kgem_picture: picture });
  expect(query()).toEqual({
    kgem: '5&kgem_base=99#',
    kgem_base: '4',
    kgem_bonus: '1',
    kgem_picture: picture,
  });
});

it('shows the new level of a user in China, whose page reads the store', async () => {
  await start('china');
  await notify('newsvip', { svip_level: 3 });
  expect(opened).toEqual(['china-topup-level']);
  expect(TestBed.inject(ChinaDataService).userSVIP.value).toEqual({ svip_level: 3 });
});

it('opens a page once for the same news, and again for other news when the user has left it', async () => {
  await start('international');
  const transfer = { amount: 5, remark: '50% & more' };
  // Not awaited, so that the second, equal notice arrives while the first page is still opening.
  void notify('p2ptransfer', transfer);
  await notify('p2ptransfer', transfer);
  await notify('p2ptransfer', { amount: 6 });
  // Three notices, one page so far: the repeated one is dropped, and the one with amount 6 waits
  // until the user is back at the tabs.
  expect(opened).toHaveLength(1);
  expect(JSON.parse(query()['user'])).toEqual(transfer);
  await goTo('tabs/home');
  expect(JSON.parse(query()['user'])).toEqual({ amount: 6 });
});

it('goes on after news that have no page', async () => {
  await start('international');
  // Three ways to have no page: topup opens one only in China, constructor is no key of the Map
  // though a plain object would inherit it, and the page of newguidlevel has no route here.
  for (const type of ['topup', 'constructor', 'newguidlevel']) await notify(type);
  newFrames.next({ action: 'inappnotification' });
  await notify('newsvip');
  expect(TestBed.inject(Router).url).toBe('/topup-level');
});
