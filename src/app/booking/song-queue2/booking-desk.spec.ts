/*
 * Runs the booking desks of both editions against a fake backend and checks what they send, how
 * passes are counted, where the guest is led, and that the desk is free again afterwards. open()
 * builds the injectors and gives the desk. A test then starts book() without awaiting it, answers
 * the requests in the order in which the desk makes them, and awaits the booking last. Mocks,
 * queue and fake database are shared by the tests.
 */
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { EnvironmentInjector, createEnvironmentInjector } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { NavController } from '@ionic/angular/nav-controller';
import { provideTranslateService } from '@ngx-translate/core';
import { BehaviorSubject } from 'rxjs';
import { FakeDatabase } from '../../../testing/fake-database';
import { runAs } from '../../../testing/run-as';
import { SsoService } from '../../core/account/sso.service';
import { TokenService } from '../../core/account/token.service';
import { Dialogs } from '../../core/overlays/dialogs';
import { Modals } from '../../core/overlays/modals';
import { InstantTopup } from '../../shared/payments/instant-topup';
import { HeldPasses } from '../../shared/outlet/held-passes';
import { OutletQueue } from '../../shared/outlet/outlet-queue';
import { StageEntry } from '../../shared/outlet/stage-entry';
import { RealtimeDatabase } from '../../core/realtime/database';
import { ChinaDataService } from '../../core/session/china-data.service';
import { DataService } from '../../core/session/data.service';
import { Booking, WantedSlot } from './booking';
import { BookingDesk } from './booking-desk';
import { BookingQuestion } from './booking-question';
import { ChinaBookingDesk } from './china-booking-desk';
import { InternationalBookingDesk } from './international-booking-desk';
import { QueueWatch } from './queue-watch';
import { Theme } from './theme';

const song = { path: '/English/Ada-Moon.mp4', name: 'Moon', singer: 'Ada' };

/**
 * By default a solo song at 88 gems without a pass. The slot is merged into the default one, while
 * a field in the second argument replaces the whole field.
 */
function bookingOf(slot: Partial<WantedSlot> = {}, change: Partial<Booking> = {}): Booking {
  const bill = { song: 88, total: 88, theme: 0, happyHour: false };
  const theme = { no: 4 } as Theme;
  return {
    song,
    theme,
    bill,
    duet: false,
    pass: false,
    slot: { kind: 'song', ...slot },
    ...change,
  };
}

describe('the booking desk', () => {
  // Says yes unless a test queues other answers with mockResolvedValueOnce.
  const confirm = vi.fn(async () => true);
  const message = vi.fn(async () => undefined);
  const dialogs = { confirm, message, load: () => () => undefined, toast: vi.fn(), done: vi.fn() };
  const nav = { navigateRoot: vi.fn(async () => true), navigateForward: vi.fn(async () => true) };
  // The sheet never reports that it was dismissed, so code waiting for that does not go on.
  const sheet = {
    present: async () => undefined,
    onDidDismiss: () => new Promise(() => undefined),
    dismiss: async () => true,
    remove: () => undefined,
    isConnected: true,
  };
  // This promise never settles either, as if the database did not answer.
  const database = Object.assign(new FakeDatabase(), {
    removeOnDisconnect: () => new Promise(() => undefined),
  });
  // The outlet's queue as the desk sees it; a test puts a booking there by hand.
  const entries = new BehaviorSubject<StageEntry[]>([]);
  let http: HttpTestingController;
  let page: EnvironmentInjector;
  let data: DataService;
  let china: ChinaDataService;

  function open(edition: 'international' | 'china'): BookingDesk {
    const isChina = edition === 'china';
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(),
        provideHttpClientTesting(),
        provideTranslateService(),
        { provide: Dialogs, useValue: dialogs },
        { provide: NavController, useValue: nav },
        { provide: Modals, useValue: { create: async () => sheet, getTop: async () => undefined } },
        { provide: RealtimeDatabase, useValue: database },
        { provide: OutletQueue, useValue: { entries } },
      ],
    });
    http = TestBed.inject(HttpTestingController);
    data = TestBed.inject(DataService);
    china = TestBed.inject(ChinaDataService);
    runAs(edition);
    // Both editions get the same guest, so the tests need not tell them apart here.
    data.updateUser({ uid: 'mei' });
    china.updateNewUser({ uid: 'mei' });
    const ofPage = [
      BookingQuestion,
      QueueWatch,
      { provide: BookingDesk, useClass: isChina ? ChinaBookingDesk : InternationalBookingDesk },
    ];
    // A child injector stands for the page. Destroying it is how a test leaves the page, while the
    // services of the root live on.
    page = createEnvironmentInjector(ofPage, TestBed.inject(EnvironmentInjector));
    return page.get(BookingDesk);
  }

  // The mocks and the queue outlive a test, so calls and entries of the one before have to go.
  // Clearing keeps the default answers.
  beforeEach(() => {
    vi.clearAllMocks();
    entries.next([]);
  });
  // Fails on a request that no test step has answered. For the tests where nothing more may be
  // sent, this is the actual check.
  afterEach(() => http.verify());

  /** Lets the desk ask, answers, and gives what it sent. */
  async function answer(path: string, reply: object, status = 200) {
    // The request goes out some asynchronous steps after book(), and expectOne throws until it is
    // there, so it is tried again.
    const request = await vi.waitFor(() => http.expectOne((sent) => sent.url.endsWith(path)));
    request.flush(reply, { status, statusText: 'said' });
    // Some bookings wrap their details in songdetails and others send them bare; the tests see the
    // same shape for both.
    return request.request.body.songdetails ?? request.request.body;
  }
  // In the international edition a booking other than an express one asks this first, so it has to
  // be answered before the booking itself.
  const openMic = () => answer('/user/checkMic', { data: { open: true } });

  it('counts down what a booking has used up', async () => {
    const desk = open('international');
    data.updateTicketNumber(2);
    data.updateSingingPass(3);
    data.updateGslotQty(1);

    // The express slot takes one of the two tickets, and no question about the mic comes before
    // it.
    let booked = desk.book(bookingOf({ kind: 'express', key: '17' }));
    expect(await answer('/user/grabSeatByTicket', { success: true })).toMatchObject({ amount: 0, key: '17' });
    await booked;
    expect(data.ticketNumber.value).toBe(1);

    // A gift slot sung on a pass uses up both: the gift slots go from 1 to 0 and the sing passes
    // from 3 to 2.
    booked = desk.book(bookingOf({ kind: 'gift', uid: 'arif' }, { pass: true }));
    await openMic();
    expect(await answer('/user/bookGSlot', { success: true })).toMatchObject({
      gslotuid: 'arif',
      themeno: 4,
    });
    await booked;
    expect([data.gslotQtySubscribe.value, data.singingPass.value]).toEqual([0, 2]);

    // A song that is paid in gems takes no pass.
    booked = desk.book(bookingOf());
    await openMic();
    await answer('/user/newSong', { success: true });
    await booked;
    expect(data.singingPass.value).toBe(2);
    // One way home for each of the three bookings.
    expect(nav.navigateRoot).toHaveBeenCalledTimes(3);
  });

  it('books nothing for whoever leaves before the outlet has said that it takes songs', async () => {
    const desk = open('international');
    void desk.book(bookingOf());
    // The page goes while the question about the mic is still open. Its answer may free the desk
    // but must not lead to a booking request.
    page.destroy();
    await openMic();
    await vi.waitFor(() => expect(desk.busy()).toBe(false));
  });

  it('books an express slot for gems where there is no pass, at the price agreed', async () => {
    const desk = open('international');
    data.updateTicketNumber(1);
    const booked = desk.book(bookingOf({ kind: 'express' }));
    // The phone still counts one ticket, but the backend knows of none and names a price instead.
    await answer('/user/grabSeatByTicket', { success: false, noticket: true, amount: 50, message: 'pay' });
    // The gem order carries the 50 from the refusal, not the 88 on the bill.
    expect(await answer('/user/grabSeatByKCash', { success: true })).toMatchObject({ amount: 50 });
    await booked;
    expect(confirm).toHaveBeenCalledTimes(3);
  });

  it('does the same in the China edition, whose backend knows the price', async () => {
    const desk = open('china');
    china.updateExpressPass(2);
    const booked = desk.book(bookingOf({ kind: 'express' }));
    const refusal = { success: false, noticket: 1, amount: 50, message: 'pay' };
    expect(await answer('/user/grabSong', refusal)).toMatchObject({ express_pass_method: 'ticket' });
    // Both attempts go to the same path and differ in the method, first ticket and then kgem; no
    // amount is checked here.
    expect(await answer('/user/grabSong', { success: true })).toMatchObject({ express_pass_method: 'kgem' });
    await booked;
    // The refusal proves the count of 2 wrong, so it drops to 0 and not just by one.
    expect(china.expressPass.value).toBe(0);
  });

  it.each([
    ['international', '/user/newSongWithTicket'],
    ['china', '/user/bookSong'],
  ] as const)('pays no gems where the sing pass was used up on another phone: %s', async (edition, path) => {
    const desk = open(edition);
    const passes = TestBed.inject(HeldPasses);
    // Replaced so that the call is counted without being carried out.
    const reload = vi.spyOn(passes, 'reload').mockReturnValue(undefined);
    passes.add('singing', 2);
    passes.add('express', 1);
    const booked = desk.book(bookingOf({}, { pass: true }));
    if (edition === 'international') await openMic();
    await answer(path, { success: false, noticket: 1, amount: 20, message: 'pay' });
    await booked;
    // Just the kind of pass that was refused is set to zero; the express pass stays.
    expect([passes.singing(), passes.express()]).toEqual([0, 1]);
    expect(reload).toHaveBeenCalledOnce();
    // The one question is the booking's own. A second would mean that the guest was asked to pay
    // the 20 gems.
    expect(confirm).toHaveBeenCalledOnce();
    expect(message).toHaveBeenCalledWith(
      expect.objectContaining({ text: 'song-queue.Your sing passes are used up' }),
    );
  });

  // The last column is how often the passes are loaded again: once where a pass was to pay, and
  // not at all for gems.
  it.each([
    ['international', '/user/newSongWithTicket', 'pass', 1],
    ['china', '/user/bookSong', 'pass', 1],
    ['china', '/user/bookSong', 'gems', 0],
  ] as const)('after a refusal looks at the passes that were to pay: %s %s %s', async (...example) => {
    const [edition, path, by, looks] = example;
    const desk = open(edition);
    const reload = vi.spyOn(TestBed.inject(HeldPasses), 'reload').mockReturnValue(undefined);
    const booked = desk.book(bookingOf({}, { pass: by === 'pass' }));
    if (edition === 'international') await openMic();
    await answer(path, { success: false, message: 'no' });
    await booked;
    expect(reload).toHaveBeenCalledTimes(looks);
  });

  // The columns are the guest's answers to the questions and the backend's replies, both in order.
  // A success of 1 that comes with a message does not count as booked here.
  it.each([
    ['the guest does not confirm', [false], []],
    [
      'no pass is left and the guest does not pay',
      [true, false],
      [{ success: 1, noticket: 1, message: 'pay' }],
    ],
    ['the outlet says no', [true], [{ success: 1, message: 'no' }]],
  ])('is free again when %s', async (_, confirmed, replies) => {
    const desk = open('china');
    confirmed.forEach((yes) => confirm.mockResolvedValueOnce(yes));
    const booked = desk.book(bookingOf({ kind: 'express' }));
    // The desk is busy as soon as book() is called, before anything has been awaited, so a second
    // tap finds it taken.
    expect(desk.busy()).toBe(true);
    for (const reply of replies) await answer('/user/grabSong', reply);
    await booked;
    expect(desk.busy()).toBe(false);
    expect(nav.navigateRoot).not.toHaveBeenCalled();
  });

  it('is free again when an invitation cannot even be sent', async () => {
    const desk = open('international');
    vi.spyOn(TestBed.inject(SsoService), 'getPlayerInfo').mockResolvedValue({ status: 'SUCCESS', data: {} });
    const booked = desk.book(bookingOf({}, { duet: true, partner: { uid: 'arif', name: 'Arif' } }));
    vi.useFakeTimers();
    await openMic();
    // Runs through the wait for the invitation on the fake clock. Real timers come back before the
    // booking is awaited.
    await vi.advanceTimersByTimeAsync(31_000);
    vi.useRealTimers();
    await booked;
    expect(message).toHaveBeenCalledWith(
      expect.objectContaining({ text: 'song-queue.Your song is not booked' }),
    );
    expect(desk.busy()).toBe(false);
  });

  it.each(['/user/checkMic', '/user/newSong'])('says so when %s fails', async (path) => {
    const desk = open('international');
    const booked = desk.book(bookingOf());
    // Where the mic question is itself the one to fail, it must not be answered beforehand.
    if (path !== '/user/checkMic') await openMic();
    await answer(path, {}, 400);
    await booked;
    expect(message).toHaveBeenCalledWith(
      expect.objectContaining({ text: 'song-queue.Your song is not booked' }),
    );
    expect(desk.busy()).toBe(false);
  });

  // The request is held by hand so that the logout falls between sending and reply.
  it.each(['international', 'china'] as const)('ends silently with the session: %s', async (edition) => {
    const desk = open(edition);
    const booked = desk.book(bookingOf());
    if (edition === 'international') await openMic();
    const path = edition === 'international' ? '/user/newSong' : '/user/bookSong';
    const request = await vi.waitFor(() => http.expectOne((sent) => sent.url.endsWith(path)));
    TestBed.inject(TokenService).logout();
    // The body claims that money is missing, which would lead to the shop; with the session over
    // it must not be followed.
    request.flush({ nomoney: true }, { status: 401, statusText: 'Unauthorized' });
    await booked;
    // To the sign-in page, and nowhere else.
    await vi.waitFor(() => expect(nav.navigateRoot).toHaveBeenCalledOnce());
    expect([message.mock.calls, nav.navigateForward.mock.calls]).toEqual([[], []]);
    expect(desk.busy()).toBe(false);
  });

  it('leads home, and on to the shop, when the reply says so', async () => {
    const desk = open('international');
    data.updateGslotQty(3);
    const booked = desk.book(bookingOf());
    await openMic();
    // One reply asks for several things at once: the message is shown, home comes first with the
    // shop on top, and the gift slots go from 3 to 0.
    await answer('/user/newSong', { finished: true, back: true, nomoney: true, message: 'over' });
    await booked;
    expect(message).toHaveBeenCalledWith(expect.objectContaining({ text: 'over' }));
    expect(nav.navigateRoot).toHaveBeenCalledExactlyOnceWith('tabs/home');
    expect(nav.navigateForward).toHaveBeenCalledExactlyOnceWith('package2');
    expect(data.gslotQtySubscribe.value).toBe(0);
  });

  it('books what the guest has paid for, even after a reply that led home', async () => {
    const desk = open('international');
    data.updateCountrySettings({ showInstantTopUp: 1 });
    // Going home destroys the page, as it would in the app, and the desk has to outlast that.
    nav.navigateRoot.mockImplementationOnce(async () => {
      page.destroy();
      return true;
    });
    // The resolver is taken out of the promise so that the guest pays after book() has already
    // returned.
    let pay!: (paid: boolean) => void;
    const payment = new Promise<boolean>((resolve) => (pay = resolve));
    vi.spyOn(TestBed.inject(InstantTopup), 'pay').mockReturnValue(payment);
    const booked = desk.book(bookingOf());
    await openMic();
    await answer('/user/newSong', { back: true, nomoney: true, message: 'over' });
    await booked;
    pay(true);
    // The order is sent a second time although its page is gone. Unlike the guest who left before
    // the mic answer, this one has paid.
    await answer('/user/newSong', { success: true });
  });

  it('finds a booking in the queue whose answer was lost, even late, and does not make it again', async () => {
    const desk = open('china');
    const place = { key: '5', song: song.path, performers: [{ uid: 'mei' }] } as StageEntry;
    // The same song by the same guest is already queued under key 4. It was there before the
    // booking, so it must not pass for its result.
    entries.next([{ ...place, key: '4' }]);
    vi.useFakeTimers();
    const booked = desk.book(bookingOf());
    await answer('/user/bookSong', {}, 502);
    // The 502 leaves open whether the song was booked, so the desk looks for it in the queue;
    // three seconds on the fake clock end that search.
    await vi.advanceTimersByTimeAsync(3000);
    await booked;
    vi.useRealTimers();
    expect(nav.navigateRoot).not.toHaveBeenCalled();
    expect(desk.busy()).toBe(false);

    // The entry with key 5 is new since the booking and turns up after the desk gave up.
    entries.next([{ ...place, key: '4' }, place]);
    // Booking again, even as a duet, finds that entry and leads home. No reply is prepared, so a
    // second request would leave this call waiting.
    await desk.book(bookingOf({}, { duet: true, partner: { uid: 'lin', name: 'Lin' } }));
    expect(nav.navigateRoot).toHaveBeenCalledExactlyOnceWith('china-tabs/china-home');
  });
});
