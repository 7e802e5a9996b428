/*
 * Runs the remote control against a fake database and a fake clock. The helper report writes what
 * the outlet would, and stored reads what a command has left at the same place. The player
 * subscribes when it is injected, so a test that needs a first report gives it before that. Time
 * moves only when a test advances it, which decides when a wish or a replay ends.
 */
import { TestBed } from '@angular/core/testing';
import { provideIonicAngular } from '@ionic/angular/provide';
import { provideHttpClient } from '@angular/common/http';
import { provideTranslateService } from '@ngx-translate/core';
import { RealtimeDatabase } from '../../../core/realtime/database';
import { FakeDatabase } from '../../../../testing/fake-database';
import { OutletPlayer } from './outlet-player';

const path = 'countries/malaysia/outlets/MY101/lyricsSettings';

describe("the outlet's player", () => {
  let database: FakeDatabase;
  const report = (field: string, value: unknown) => database.set(`${path}/${field}`, value);
  const stored = (field: string) => database.read(`${path}/${field}`);

  beforeEach(() => {
    // Date.now() gives 1000 until a test advances the clock, which is the time that playPause is
    // expected to write below.
    vi.useFakeTimers({ now: 1000 });
    // The same outlet as in path, so that the player listens where the reports are written.
    localStorage.setItem('location', 'MY101');
    database = new FakeDatabase();
    TestBed.configureTestingModule({
      providers: [
        provideIonicAngular(),
        provideHttpClient(),
        provideTranslateService(),
        { provide: RealtimeDatabase, useValue: database },
        OutletPlayer,
      ],
    });
  });
  afterEach(() => vi.useRealTimers());

  it('shows what the guest has set until the reports have caught up', async () => {
    await report('volume_player', 115);
    const player = TestBed.inject(OutletPlayer);
    player.plusVolume();
    player.plusVolume();
    // 115 of 255 is 45.1 on the guests' scale. No step is reported, so each press adds 5: 50.1,
    // then 55.1. The second press starts from the wish of the first.
    expect(Math.round(player.currentVolume()!)).toBe(55);
    // 128 is what the first press has written, about 50.2 for guests. It must not replace the 55
    // of the second press.
    await report('volume_player', 128);
    expect(Math.round(player.currentVolume()!)).toBe(55);
    // Longer than the 2500 ms that a wish lasts, so the reported 128 shows.
    vi.advanceTimersByTime(5000);
    expect(Math.round(player.currentVolume()!)).toBe(50);
  });

  it('shows the old value again when a command fails', async () => {
    await report('currentPitch', 1);
    const player = TestBed.inject(OutletPlayer);
    // Only after the report above, which goes through set as well and would use up the one
    // failure.
    vi.spyOn(database, 'set').mockRejectedValueOnce(new Error('offline'));
    player.plusPitch();
    expect(player.currentPitch()).toBe(2);
    // No time passes, but the rejected promise gets its turn to drop the wish.
    await vi.advanceTimersByTimeAsync(0);
    expect(player.currentPitch()).toBe(1);
  });

  // Shown before, button, written. 3 − 5 is held at 0; 98 + 5 is held at 100, which is 255; 50 is
  // 127.5 of 255, rounded up to 128.
  const volumes = [
    [3, 'minusVolume', 0],
    [98, 'plusVolume', 255],
    [45, 'plusVolume', 128],
  ] as const;
  for (const [shown, button, written] of volumes) {
    it(`${button} at ${shown} writes ${written}`, async () => {
      await report('volume_player', (shown / 100) * 255);
      TestBed.inject(OutletPlayer)[button]();
      expect(stored('volume_player')).toBe(written);
    });
  }

  it('stays within the range of pitches, and does nothing before the player has reported', async () => {
    const player = TestBed.inject(OutletPlayer);
    player.plusPitch();
    player.minusVolume();
    expect(stored('currentPitch')).toBeUndefined();
    await report('currentPitch', -2);
    const set = vi.spyOn(database, 'set');
    // −3 is held at −2, which is the pitch already, so nothing is written.
    player.minusPitch();
    expect(set).not.toHaveBeenCalled();
  });

  it('follows the last command, whosever phone gave it', async () => {
    await report('startTrigger', 500);
    const player = TestBed.inject(OutletPlayer);
    expect(player.tab()).toBe('play');
    // The clock of the other phone is behind.
    await report('pauseTrigger', 400);
    // 400 is earlier than 500, yet it counts: pauseTrigger has changed since the last report, and
    // startTrigger has not.
    expect(player.tab()).toBe('pause');
    player.playPause();
    expect(stored('startTrigger')).toBe(1000);
    player.replay();
    expect(player.tab()).toBe('restart');
    vi.advanceTimersByTime(1500);
    expect(player.tab()).toBe('play');
  });
});
