import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { provideIonicAngular } from '@ionic/angular/provide';
import { provideTranslateService } from '@ngx-translate/core';
import { Dialogs } from '../../core/helper/dialogs';
import { ChinaDataService } from '../../core/session/china-data.service';
import { DataService } from '../../core/session/data.service';
import { GuestOnStage } from './guest-on-stage';

describe('the stage in the China edition', () => {
  const message = vi.fn(async () => undefined);

  function onStage() {
    TestBed.configureTestingModule({
      providers: [
        provideIonicAngular(),
        provideTranslateService(),
        provideHttpClient(),
        provideHttpClientTesting(),
        { provide: Dialogs, useValue: { message, confirm: async () => true } },
        GuestOnStage,
      ],
    });
    TestBed.inject(DataService).isInternational = false;
    const data = TestBed.inject(ChinaDataService);
    data.updateNewUser({ uid: 'me' });
    const stage = TestBed.inject(GuestOnStage);
    data.updateCurrentSongList([{ key: '1', type: 'singing', singers: [{ uid: 'me', name: 'Me' }] }]);
    return { stage, data, http: TestBed.inject(HttpTestingController) };
  }

  const start = (http: HttpTestingController) => http.expectOne((request) => /startSong$/.test(request.url));

  it('asks once however often START is pressed, and may be asked again when no answer comes', async () => {
    const { stage, http } = onStage();
    void stage.startSinging();
    const pressed = stage.startSinging();
    start(http).flush('', { status: 502, statusText: 'Bad Gateway' });
    await pressed;
    await vi.waitFor(() => expect(stage.starting()).toBe(false));
    expect(stage.calls()).toBe(true);
    void stage.startSinging();
    start(http).flush({ success: 1 });
    await vi.waitFor(() => expect(stage.steers()).toBe(true));
    expect(localStorage.getItem('KStart')).toBe('false');
  });

  it('ends the turn that the outlet refuses, and calls again for the next song', async () => {
    const { stage, data, http } = onStage();
    localStorage.setItem('KCheck', '{}');
    void stage.startSinging();
    start(http).flush({ success: 0 });
    await vi.waitFor(() => expect(message).toHaveBeenCalledWith(expect.objectContaining({ icon: 'error' })));
    expect([stage.calls(), stage.steers(), localStorage.length]).toEqual([false, false, 0]);
    data.updateCurrentSongList([{ key: '2', type: 'singing', singers: [{ uid: 'me', name: 'Me' }] }]);
    expect(stage.calls()).toBe(true);
  });

  it('complains of a give-up without an answer only while the song is still on stage', async () => {
    const { stage, data, http } = onStage();
    for (const [queue, complaints] of [
      [data.currentSongList.value, 1],
      [[], 0],
    ] as const) {
      message.mockClear();
      const given = stage.giveup();
      const request = await vi.waitFor(() => http.expectOne(({ url }) => url.endsWith('/user/finishSong')));
      data.updateCurrentSongList([...queue]);
      request.flush('', { status: 502, statusText: 'Bad Gateway' });
      await given;
      expect(message).toHaveBeenCalledTimes(complaints);
    }
  });
});
