/*
 * Takes GuestOnStage through a singer's turn and checks what the phone offers, stores and
 * complains of. The China tests put a song of the guest into the store's queue, answer the
 * requests by hand and watch a fake dialog. The last tests hand a fixed entry to the stage and
 * move a fake clock instead, because there the outlet's settings decide when the phone calls.
 */
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { provideIonicAngular } from '@ionic/angular/provide';
import { provideTranslateService } from '@ngx-translate/core';
import { of } from 'rxjs';
import { runAs } from '../../../testing/run-as';
import { Places } from '../../core/navigation/places';
import { Dialogs } from '../../core/overlays/dialogs';
import { OutletQueue } from '../../shared/outlet/outlet-queue';
import { stageRequests } from '../../shared/outlet/stage-requests';
import { stageEntry } from '../../shared/outlet/stage-entry';
import { ChinaDataService } from '../../core/session/china-data.service';
import { DataService } from '../../core/session/data.service';
import { GuestOnStage } from './guest-on-stage';

describe('the stage in the China edition', () => {
  // Shared by the tests of this block, so the give-up test clears it before each round.
  const message = vi.fn(async (_: object) => undefined);

  function onStage() {
    TestBed.configureTestingModule({
      providers: [
        provideIonicAngular(),
        provideTranslateService(),
        provideHttpClient(),
        provideHttpClientTesting(),
        { provide: Dialogs, useValue: { message, confirm: async () => true } },
        { provide: Places, useValue: { goHome: async () => true } },
        GuestOnStage,
        stageRequests,
      ],
    });
    runAs('china');
    const data = TestBed.inject(ChinaDataService);
    // The same uid as the singer's below, which makes the turn the guest's own.
    data.updateNewUser({ uid: 'me' });
    const stage = TestBed.inject(GuestOnStage);
    data.loadSongQueue([{ key: '1', type: 'singing', singers: [{ uid: 'me', name: 'Me' }] }]);
    return { stage, data, http: TestBed.inject(HttpTestingController) };
  }

  // Fails unless exactly one request matches, which is how two presses are shown to send one.
  const start = (http: HttpTestingController) => http.expectOne((request) => /startSong$/.test(request.url));

  it('asks once however often START is pressed, and may be asked again when no answer comes', async () => {
    const { stage, http } = onStage();
    void stage.startSinging();
    const pressed = stage.startSinging();
    start(http).flush('', { status: 502, statusText: 'Bad Gateway' });
    await pressed;
    // The flag falls only when the first press has its answer. A 502 counts as a lost answer, so
    // the turn stays in the phase 'called' and START is still offered.
    await vi.waitFor(() => expect(stage.starting()).toBe(false));
    expect(stage.calls()).toBe(true);
    const pressedAgain = stage.startSinging();
    start(http).flush({ success: 1 });
    await pressedAgain;
    expect(stage.steers()).toBe(true);
    // The stored text 'false' means that START has been pressed; that is how the stage reads it
    // when the app is opened again.
    expect(localStorage.getItem('KStart')).toBe('false');
  });

  it('ends the turn that the outlet refuses, and calls again for the next song', async () => {
    const { stage, data, http } = onStage();
    // Planted to show that the end of a turn clears this entry too, not just those of the turn
    // itself. The turn is ended before the message is shown, so the storage can be checked as soon
    // as the message is there.
    localStorage.setItem('KCheck', '{}');
    void stage.startSinging();
    start(http).flush({ success: 0 });
    await vi.waitFor(() => expect(message).toHaveBeenCalledWith(expect.objectContaining({ icon: 'error' })));
    expect([stage.calls(), stage.steers(), localStorage.length]).toEqual([false, false, 0]);
    data.loadSongQueue([{ key: '2', type: 'singing', singers: [{ uid: 'me', name: 'Me' }] }]);
    expect(stage.calls()).toBe(true);
  });

  it('complains of a give-up without an answer only while the song is still on stage', async () => {
    const { stage, data, http } = onStage();
    const online = vi.spyOn(navigator, 'onLine', 'get');
    // Each row holds the queue at the time of the answer, whether the phone is online, and the
    // complaints expected. The same failed request reads as unsent when offline and as lost when
    // online. The row with the empty queue must come last, as it takes the song off the stage.
    for (const [queue, isOnline, complaints] of [
      [data.currentSongList.value, false, ['swal.Nothing was sent']],
      [data.currentSongList.value, true, ['swal.You are not the one']],
      [[], true, []],
    ] as const) {
      online.mockReturnValue(isOnline);
      message.mockClear();
      const given = stage.giveup();
      // The request leaves only after the confirmation has been answered, so it is looked for
      // until it is there.
      const request = await vi.waitFor(() => http.expectOne(({ url }) => url.endsWith('/user/finishSong')));
      data.loadSongQueue([...queue]);
      request.flush('', { status: 502, statusText: 'Bad Gateway' });
      await given;
      expect(message.mock.calls.flat()).toEqual(complaints.map((title) => ({ icon: 'error', title })));
    }
    online.mockRestore();
  });
});

it.each([
  {
    of: 'is not called where the player leads by itself',
    settings: { karviobox: 1 } as const,
    called: false,
  },
  { of: 'is called in the end though the outlet tells nothing', settings: undefined, called: true },
])('a singer $of', ({ settings, called }) => {
  // Must come before GuestOnStage is created, whose constructor starts the wait of 10 seconds for
  // the outlet's settings.
  vi.useFakeTimers();
  const onStage = of(stageEntry({ key: '1', type: 'single', singeruid: 'me' }));
  TestBed.configureTestingModule({
    providers: [
      provideIonicAngular(),
      provideTranslateService(),
      provideHttpClient(),
      { provide: OutletQueue, useValue: { onStage } },
      GuestOnStage,
      stageRequests,
    ],
  });
  const data = TestBed.inject(DataService);
  data.updateUser({ uid: 'me' });
  const stage = TestBed.inject(GuestOnStage);
  // Half of the wait: without settings nothing is decided yet, so neither singer is called.
  vi.advanceTimersByTime(5_000);
  expect(stage.calls()).toBe(false);
  if (settings) data.updateOuletSettings(settings);
  // 15 seconds in all, past the 10. Settings that arrived at 5 seconds have ended the wait at
  // once, and with them the phone does not call.
  vi.advanceTimersByTime(10_000);
  expect(stage.calls()).toBe(called);
  vi.useRealTimers();
});
