/*
 * Tests FcmService, and ChinaPush for the China edition, against a fake phone. Calls of the
 * messaging plugin end up in `topics`, messages are sent in with phone.tell(), and what the user
 * gets to see is read from `toasts` and from the router's address. Sign-out goes through
 * TokenService, to which the push code has to react by itself.
 */
import { provideHttpClient } from '@angular/common/http';
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { NavigationStart, Router, provideRouter } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { provideTranslateService } from '@ngx-translate/core';
import { first } from 'rxjs';
import { dropPhone, fakePhone } from '../../../testing/fake-phone';
import { runAs } from '../../../testing/run-as';
import { settled } from '../../../testing/settled';
import { TokenService } from '../account/token.service';
import { Dialogs, Toast } from '../overlays/dialogs';
import { UserLoader } from '../user/user-loader';
import { ChinaPush } from './china-push';
import { FcmService } from './fcm.service';

/**
 * One empty page serves all routes, as the tests look at the address alone.
 */
@Component({ template: '' })
class AnyPage {}

const url = () => TestBed.inject(Router).url;

let phone: ReturnType<typeof fakePhone>;
let topics: Set<string>;
let offline: boolean;
let toasts: Toast[];
const getAllRewardList = vi.fn();

/**
 * Sets up new services but leaves the phone, its topics and localStorage as they are, so a test
 * can call it again to play a restart of the app.
 */
function startApp(): void {
  // Both ways of the NavController lead to the real router, so that url() tells where a notice has
  // led.
  const go = (to: string) => TestBed.inject(Router).navigateByUrl(to);
  const pages = [
    'tabs/home',
    'chat-detail',
    'login-landing',
    'login-new',
    'china-login',
    'china-verification',
  ];
  TestBed.configureTestingModule({
    providers: [
      provideHttpClient(),
      provideTranslateService(),
      provideRouter(pages.map((path) => ({ path, component: AnyPage }))),
      { provide: NavController, useValue: { navigateForward: go, navigateRoot: go } },
      { provide: Dialogs, useValue: { toast: (toast: Toast) => toasts.push(toast) } },
      { provide: UserLoader, useValue: { getAllRewardList } },
    ],
  });
}

beforeEach(async () => {
  topics = new Set();
  offline = false;
  toasts = [];
  phone = fakePhone('ios', {
    App: {},
    FirebaseMessaging: {
      requestPermissions: () => ({ receive: 'granted' }),
      getToken: () => ({ token: 'of this phone' }),
      // Giving up the token drops all its topics at once. Offline, this and leaving a single topic
      // fail, while joining one still works.
      deleteToken: () => {
        if (offline) throw new Error('No connection');
        topics.clear();
      },
      subscribeToTopic: ({ topic }: { topic: string }) => void topics.add(topic),
      unsubscribeFromTopic: ({ topic }: { topic: string }) => {
        if (offline) throw new Error('No connection');
        topics.delete(topic);
      },
    },
  });
  startApp();
  await TestBed.inject(Router).navigateByUrl('tabs/home');
});

afterEach(dropPhone);

describe('topics', () => {
  it('take the place of the one that their key stood for, and leave the others alone', async () => {
    const fcm = TestBed.inject(FcmService);
    // Text that is no JSON must not keep the first topic from being joined.
    localStorage.setItem('K_FCM_Topic', '{broken');
    await fcm.fcmSubscribe('userId', 'my-01');
    await fcm.fcmSubscribe('countryLang', 'malaysiaEnglish');
    // The same key again: malaysiaEnglish is left and singaporeChinese joined, while my-01 under
    // its own key stays.
    await fcm.fcmSubscribe('countryLang', 'singaporeChinese');
    expect([...topics]).toEqual(['my-01', 'singaporeChinese']);

    // Nothing was joined under this key, so nothing may change.
    await fcm.fcmUnsubscribe('globalSubscribe');
    await fcm.fcmUnsubscribe('countryLang');
    expect([...topics]).toEqual(['my-01']);
    expect(JSON.parse(localStorage['K_FCM_Topic'])).toEqual([{ key: 'userId', topic: 'my-01' }]);
  });

  it('are all left at sign-out, one that refuses as soon as another comes, and not those of the next user', async () => {
    const fcm = TestBed.inject(FcmService);
    await fcm.fcmSubscribe('globalSubscribe', 'globalmalaysia');
    await fcm.fcmSubscribe('userId', 'my-01');
    offline = true;
    TestBed.inject(TokenService).logout();
    // Still offline, so leaving fails again; the call must resolve all the same, or the test would
    // end here.
    await fcm.fcmUnsubscribe('userId');
    offline = false;
    // With the connection back, this has to clear what sign-out could not: my-01 and
    // globalmalaysia go before my-02 is joined.
    await fcm.fcmSubscribe('userId', 'my-02');
    await fcm.fcmSubscribe('globalSubscribe', 'globalsingapore');
    expect([...topics]).toEqual(['my-02', 'globalsingapore']);

    TestBed.inject(TokenService).logout();
    // Nobody awaits the clearing that logout() starts. If it ran after this call, it would take
    // my-03 along with the old topics.
    await fcm.fcmSubscribe('userId', 'my-03');
    expect([...topics]).toEqual(['my-03']);
  });

  it('that are not about the user stay with a guest in China', async () => {
    runAs('china');
    const fcm = TestBed.inject(FcmService);
    await fcm.fcmSubscribe('userId', 'cn-01');
    await fcm.fcmSubscribe('countryLang', 'chinaChinese');
    TestBed.inject(TokenService).logout();
    // Leaving goes on after logout() has returned, so the topics are read only once that is done.
    await settled();
    expect([...topics]).toEqual(['chinaChinese']);
  });

  it('of a user whose session was over before the app listened are left', async () => {
    await TestBed.inject(FcmService).fcmSubscribe('userId', 'my-01');
    // The services go without a sign-out, but my-01 is still joined on the phone. The new service
    // has to leave it when its first topic comes.
    TestBed.resetTestingModule();
    startApp();
    await TestBed.inject(FcmService).fcmSubscribe('globalSubscribe', 'globalmalaysia');
    expect([...topics]).toEqual(['globalmalaysia']);
  });
});

describe('a message that comes while the app is open', () => {
  const message = { type: 'redirectchat', title: 'Hi', path: 'chat-detail?id=1', redirect: 'true' };
  // Signs up my-01 and then delivers a message from my-02. What a test passes is spread last, so
  // it can replace the sender, the type or the path.
  const come = async (data: object) => {
    await TestBed.inject(FcmService).initFCM('my-01');
    await settled();
    phone.tell('notificationReceived', { notification: { data: { ...message, sendby: 'my-02', ...data } } });
  };

  it('is shown, and its button opens it, but not once the user has left', async () => {
    await come({ type: 'redirectchatp2p' });
    expect(getAllRewardList).toHaveBeenCalled();
    expect(toasts).toMatchObject([{ message: 'Hi', position: 'top', lasts: 3000 }]);
    TestBed.inject(TokenService).logout();
    // The toast has outlived the session. Its button must do nothing now, so the address stays the
    // one that sign-out led to.
    toasts[0].act?.();
    await settled();
    expect(url()).toBe('/login-new');

    await TestBed.inject(Router).navigateByUrl('tabs/home');
    await come({});
    toasts[1].act?.();
    await vi.waitFor(() => expect(url()).toBe('/chat-detail?id=1'));
  });

  it('is not shown to its writer, nor over its own conversation', async () => {
    // The sender is the user that initFCM() was given.
    await come({ sendby: 'my-01' });
    await TestBed.inject(Router).navigateByUrl('chat-detail?id=12&name=Mei%20Lin');
    // The address has the name percent-encoded and an id besides; the message has it plain and
    // without the id. Both still mean the same conversation.
    await come({ path: 'chat-detail?name=Mei Lin' });
    expect(toasts).toEqual([]);
    // Conversation 1 is not 12, although the open address begins with the whole path of this
    // message. Comparing beginnings would swallow the toast.
    await come({ path: 'chat-detail?id=1' });
    expect(toasts).toHaveLength(1);
  });
});

describe('a tapped notice', () => {
  // Waits first, so that what initFCM() has started is done before the tap arrives, and again for
  // what the tap sets off.
  const tap = async () => {
    await settled();
    const data = {
      type: 'redirectchat',
      title: 'Hi',
      path: 'chat-detail?id=1',
      redirect: 'true',
      sendby: '2',
    };
    phone.tell('notificationActionPerformed', { actionId: 'tap', notification: { data } });
    await settled();
  };

  it('closes the modals over the page first, and one that opened on the way, except one that waits for an answer', async () => {
    const closed: string[] = [];
    // A bare ion-modal element with its own dismiss(), which notes the address at that moment. So
    // the list shows the order of closing and also whether the page had changed by then.
    const open = (name: string, backdropDismiss = true) => {
      const sheet = document.body.appendChild(document.createElement('ion-modal'));
      const dismiss = async () => {
        closed.push(`${name} on ${url()}`);
        sheet.remove();
      };
      Object.assign(sheet, { backdropDismiss, dismiss });
    };
    open('lower');
    // It lies between the two others and cannot be dismissed by its backdrop, which marks a sheet
    // that waits for an answer. Its name must not turn up in `closed`.
    open('duet request', false);
    open('upper');
    await TestBed.inject(FcmService).initFCM('my-01');
    const leaves = TestBed.inject(Router).events.pipe(first((event) => event instanceof NavigationStart));
    // Opens one more sheet when the navigation starts, after the first two have closed. It has to
    // be closed as well, once the new page is there.
    leaves.subscribe(() => open('late'));
    await tap();
    const order = ['upper on /tabs/home', 'lower on /tabs/home', 'late on /chat-detail?id=1'];
    await vi.waitFor(() => expect(closed).toEqual(order));
    expect(url()).toBe('/chat-detail?id=1');
  });

  it.each(['login-landing', 'china-verification'])('waits at %s until the user is in', async (page) => {
    await TestBed.inject(Router).navigateByUrl(page);
    await TestBed.inject(FcmService).initFCM('my-01');
    await tap();
    expect(url()).toBe(`/${page}`);
    // The notice was kept, not dropped: this move past the sign-in pages is what lets it open.
    await TestBed.inject(Router).navigateByUrl('tabs/home');
    await vi.waitFor(() => expect(url()).toBe('/chat-detail?id=1'));
  });

  it('in China opens its page and says what it was about', async () => {
    runAs('china');
    // Nothing is heard before the subscription, as follow() only returns the merged streams.
    TestBed.inject(ChinaPush).follow('cn-01').subscribe();
    await tap();
    await vi.waitFor(() => expect(url()).toBe('/chat-detail?id=1'));
    // A tapped notice stays for ten seconds here, although its page opens as well.
    expect(toasts).toMatchObject([{ message: 'Hi', lasts: 10_000 }]);
  });
});
