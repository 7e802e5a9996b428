/*
 * Drives Backend against a mocked HTTP layer and a fake clock, so that lost, late and refused
 * answers can be played without waiting. A test starts a request, takes it from the controller,
 * answers it or lets time run, and then looks at the outcome or at what a subscriber has seen. No
 * interceptor is registered, so tokens and signatures play no part. Requests go out as soon as
 * they are asked for, which is why they can be taken right after the call. That something is not
 * sent again is proved mostly at the end, when the controller is checked for requests nobody took.
 */
import { HttpEventType, provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { firstValueFrom } from 'rxjs';
import { runAs } from '../../../testing/run-as';
import { apiBaseUrl, chinaApiBaseUrl } from '../../../environments/environment';
import { storedCountry } from '../edition';
import { Dialogs } from '../overlays/dialogs';
import { endSession, isUnheard } from '../overlays/silence';
import { storedOutlet } from '../session/here';
import { followTaps } from '../under-way';
import { Backend, reasonOf } from './backend';

const load = vi.fn();
const uncover = vi.fn();
let backend: Backend;
let http: HttpTestingController;

/**
 * Status 0 is what HttpClient reports when no response came. The status text must differ from that
 * of a timeout, since Backend tells late from lost by it and does not repeat what was late.
 */
const lost = { status: 0, statusText: 'Unknown Error' };
/**
 * Backend reads navigator.onLine itself when a request starts; the event tells those who listen
 * for the change.
 */
const reach = (isOnline: boolean) => {
  vi.spyOn(navigator, 'onLine', 'get').mockReturnValue(isOnline);
  window.dispatchEvent(new Event(isOnline ? 'online' : 'offline'));
};

// The clock is faked before any request starts, so that its timers are under control. The country
// and outlet that go into request bodies are kept in storage, which must not leak from one test to
// the next. Resetting load also drops its return value, so it is given anew.
beforeEach(() => {
  vi.useFakeTimers();
  localStorage.clear();
  load.mockReset().mockReturnValue(uncover);
  uncover.mockReset();
  TestBed.configureTestingModule({
    providers: [provideHttpClient(), provideHttpClientTesting(), { provide: Dialogs, useValue: { load } }],
  });
  backend = TestBed.inject(Backend);
  http = TestBed.inject(HttpTestingController);
});
// Restoring the mocks gives navigator.onLine back. The check for open requests comes last: when it
// throws, the clock and the mocks are already restored.
afterEach(() => {
  vi.useRealTimers();
  vi.restoreAllMocks();
  http.verify();
});

it('waits for an upload as long as something of it gets out', async () => {
  const shares: number[] = [];
  const progress = (share: number) => void shares.push(share);
  const sent = firstValueFrom(backend.respond('POST', '/photo', {}, { patience: 5_000, progress }));
  // The expectation is attached before time moves, so that the rejection finds a handler when it
  // comes.
  const late = expect(sent).rejects.toMatchObject({ statusText: 'No answer in time' });
  const request = http.expectOne('/photo');
  // Parts arrive after 4, 8 and 12 seconds. Each gap is below the patience of 5, though the sum is
  // far above it, so the request must still be open.
  for (const loaded of [1, 2, 3]) {
    await vi.advanceTimersByTimeAsync(4_000);
    request.event({ type: HttpEventType.UploadProgress, loaded, total: 4 });
  }
  expect([shares, request.cancelled]).toEqual([[0.25, 0.5, 0.75], false]);
  await vi.advanceTimersByTimeAsync(5_000);
  await late;
});

describe('what has become of a wish', () => {
  const answers = [
    { of: 'a clear yes', reply: { success: 1 }, is: 'accepted' },
    { of: 'a no with its reason', reply: { success: 0, message: 'Closed' }, is: 'refused', says: 'Closed' },
    { of: 'an answer that says neither', reply: {}, is: 'refused' },
    { of: 'the same where that will do', reply: {}, verdict: 'optional', is: 'accepted' },
    { of: 'a no where that will do', reply: { success: 0 }, verdict: 'optional', is: 'refused' },
    { of: 'a refused request', reply: { message: 'Too soon' }, status: 429, is: 'refused', says: 'Too soon' },
    { of: 'a refusal without a body', reply: null, status: 403, is: 'refused' },
    { of: 'a service that is down', reply: '<h1>Bad Gateway</h1>', status: 502, is: 'lost' },
    { of: 'a lost connection', reply: null, status: 0, is: 'lost' },
    { of: 'an answer that cannot be read', reply: new ProgressEvent('error'), is: 'lost' },
  ] as const;

  for (const answer of answers) {
    it(`after ${answer.of}`, async () => {
      const sent = backend.send('/user/sing', {}, 'verdict' in answer ? { verdict: answer.verdict } : {});
      const status = 'status' in answer ? answer.status : 200;
      const request = http.expectOne(`${apiBaseUrl}/user/sing`);
      const told = { status, statusText: 'As told' };
      // An unreadable answer goes in as an error that keeps status 200: it must count as lost,
      // although the service did reply.
      if (answer.reply instanceof ProgressEvent) request.error(answer.reply, told);
      else request.flush(answer.reply, told);
      const outcome = await sent;
      expect(outcome.is).toBe(answer.is);
      if (outcome.is === 'refused')
        expect(reasonOf(outcome)).toBe('says' in answer ? answer.says : 'swal.Something Went Wrong');
    });
  }

  it('when nobody answers in time: asked once, and the page is free again', async () => {
    const sent = backend.send('/user/sing', {}, { cover: true, patience: 5_000 });
    await vi.waitFor(() => http.expectOne(`${apiBaseUrl}/user/sing`));
    await vi.advanceTimersByTimeAsync(5_000);
    expect(reasonOf(await sent)).toBe('swal.It may be done already');
    // The cover is taken away even though the answer was lost.
    expect([load, uncover].map((spy) => spy.mock.calls.length)).toEqual([1, 1]);
  });

  // What counts is whether there was a network when the request started, so its return before the
  // outcome is read changes nothing.
  it('when the phone had no network to send it', async () => {
    reach(false);
    const sent = backend.send('/user/sing');
    http.expectOne(`${apiBaseUrl}/user/sing`).error(new ProgressEvent('error'), lost);
    reach(true);
    expect(reasonOf(await sent)).toBe('swal.Nothing was sent');
  });
});

describe('what can be done twice', () => {
  const send = () => backend.send('/user/follow', {}, { repeats: true, patience: 5_000 });
  const ask = () => http.expectOne(`${apiBaseUrl}/user/follow`);

  it('is sent once more when the connection has lost its answer', async () => {
    const sent = send();
    ask().flush(null, lost);
    await vi.advanceTimersByTimeAsync(1_000);
    ask().flush({ success: 1 });
    expect((await sent).is).toBe('accepted');
  });

  it('is not when it was refused, nor when the guest has waited long enough', async () => {
    const refused = send();
    ask().flush({ success: 0 });
    expect((await refused).is).toBe('refused');
    const slow = send();
    ask();
    // Patience ends after 5 seconds, and a repeat would follow 1 second later. A second request
    // would thus be out by now and fail the closing check.
    await vi.advanceTimersByTimeAsync(6_000);
    expect((await slow).is).toBe('lost');
  });
});

describe('what a page reads', () => {
  const path = `${apiBaseUrl}/user/songs`;
  // Keeps values and the way the stream ended in one list, so that their order is checked too.
  const read = (reader: 'read' | 'refresh') => {
    const seen: unknown[] = [];
    backend[reader]('/user/songs', {}, { here: true }).subscribe({
      next: (value) => seen.push(value),
      error: () => seen.push('failed'),
      complete: () => seen.push('over'),
    });
    return seen;
  };

  it('is asked for again when the answer is lost, of where the guest is by then', async () => {
    storedCountry.write('japan');
    const seen = read('read');
    http.expectOne(path).flush(null, lost);
    // Changed between the two tries: the body is put together at each subscription, so the repeat
    // carries outlet 12.
    storedOutlet.write('12');
    await vi.advanceTimersByTimeAsync(3_000);
    const again = http.expectOne(path);
    expect(again.request.body).toEqual({ country: 'japan', location: '12' });
    again.flush({ data: ['Moon'] });
    expect(seen).toEqual([['Moon'], 'over']);
  });

  it('fails when none comes in time, so that the guest may choose; a refresh is asked for again', async () => {
    const seen = read('read');
    const refreshed = read('refresh');
    expect(http.match(path)).toHaveLength(2);
    // Both give up after the default 30 seconds. The refresh waits 3 more and asks again, so
    // exactly one request is open at 33.
    await vi.advanceTimersByTimeAsync(33_000);
    http.expectOne(path).flush({ data: ['Moon'] });
    expect([seen, refreshed]).toEqual([['failed'], [['Moon'], 'over']]);
  });

  it('fails at once on a refusal, and without a network', () => {
    const refused = read('read');
    http.expectOne(path).flush({ success: 0 });
    reach(false);
    const offline = read('read');
    http.expectOne(path).flush(null, lost);
    expect([refused, offline]).toEqual([['failed'], ['failed']]);
  });

  // A refused refresh ends without a value, even if the refusal carries data. The offline one
  // neither ends nor fails, and asks again as soon as the network returns.
  it('is left as it was by a refusal, and waits for the network, when it is only refreshed', () => {
    const refused = read('refresh');
    http.expectOne(path).flush({ success: 0, data: ['No'] });
    reach(false);
    const offline = read('refresh');
    http.expectOne(path).flush(null, lost);
    expect([refused, offline]).toEqual([['over'], []]);
    reach(true);
    http.expectOne(path).flush({ data: ['Moon'] });
    expect(offline).toEqual([['Moon'], 'over']);
  });
});

it('asks the backend of the running edition', () => {
  // The edition changes after Backend was created: the address is looked up for each request, not
  // once.
  runAs('china');
  void backend.ask('/user/get');
  http.expectOne(`${chinaApiBaseUrl}/user/get`);
});

it('nobody hears what comes of a deed whose session has ended, also when the next guest is there', async () => {
  TestBed.runInInjectionContext(followTaps);
  const sent = backend.send('/user/sing');
  endSession();
  const signIn = document.body.appendChild(document.createElement('button'));
  signIn.click();
  signIn.remove();
  // The tap of the next guest has made messages heard again, so the silence found below can only
  // come from the late answer.
  expect(isUnheard()).toBe(false);
  http.expectOne(`${apiBaseUrl}/user/sing`).flush({ success: 0 });
  await sent;
  expect(isUnheard()).toBe(true);
  // The silence lasts until the next timer runs, just long enough for whoever awaited the deed to
  // react unheard.
  vi.advanceTimersByTime(0);
  expect(isUnheard()).toBe(false);
});
