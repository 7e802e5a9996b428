/*
 * Runs `AppUpdate` against a fake Android phone that has stored the bundles 1, 2 and 3, of which 2
 * is running. The arrays record which bundles were downloaded and activated, and `download` lets a
 * test finish or fail a download by hand. Each test goes through `launch`, which starts the
 * service and answers its version request.
 */
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { Subject, firstValueFrom } from 'rxjs';
import { apiBaseUrl } from '../../../environments/environment';
import { dropPhone, fakePhone } from '../../../testing/fake-phone';
import { settled } from '../../../testing/settled';
import { Modals } from '../../core/overlays/modals';
import { AppUpdate } from './app-update';

describe('the app update', () => {
  let phone: ReturnType<typeof fakePhone>;
  let downloaded: string[];
  let activated: string[];
  let blocked: string[];
  let download: Subject<void>;
  const create = vi.fn(async () => ({ present: async () => undefined }));

  beforeEach(() => {
    downloaded = [];
    activated = [];
    blocked = [];
    download = new Subject();
    phone = fakePhone('android', {
      App: {},
      LiveUpdate: {
        // Bundle 1 counts as blocked only after this has finished. Were the bundles listed
        // earlier, 1 would look just like 3, which has never run, and would be activated.
        ready: async () => {
          await settled();
          blocked = ['1'];
          return { rollback: false };
        },
        getDownloadedBundles: () => ({ bundleIds: ['1', '2', '3'] }),
        getCurrentBundle: () => ({ bundleId: '2' }),
        getBlockedBundles: () => ({ bundleIds: blocked }),
        downloadBundle: ({ bundleId }: { bundleId: string }) => {
          downloaded.push(bundleId);
          // Stays pending until the test calls `next` or `error`. The subject is read at each
          // call, so one that was replaced in between serves the next attempt.
          return firstValueFrom(download);
        },
        setNextBundle: ({ bundleId }: { bundleId: string }) => void activated.push(bundleId),
      },
    });
    TestBed.configureTestingModule({
      providers: [provideHttpClient(), provideHttpClientTesting(), { provide: Modals, useValue: { create } }],
    });
  });

  afterEach(dropPhone);

  async function launch(reply: object): Promise<AppUpdate> {
    const update = TestBed.inject(AppUpdate);
    update.start();
    const http = TestBed.inject(HttpTestingController);
    // The request goes out only after `ready` has finished, and `expectOne` throws as long as
    // there is none, hence the wait around it.
    (await vi.waitFor(() => http.expectOne(`${apiBaseUrl}/user/checkVersioning`))).flush(reply);
    await settled();
    return update;
  }
  const offer = (inAppVersion: string) =>
    launch({ success: 1, inAppVersion, downloadUrl: { downloadurl: 'https://files.example/a.zip' } });

  // The third entry is the list of activations to expect; its length only completes the test's
  // name.
  for (const [version, state, expected] of [
    ['1', 'failed to start', []],
    ['2', 'is running', []],
    ['3', 'has never run', ['3']],
  ] as const)
    it(`downloads no bundle again, and activates one that ${state}: ${expected.length > 0}`, async () => {
      const update = await offer(version);
      await vi.waitFor(() => expect([downloaded, activated]).toEqual([[], expected]));
      expect(update.showLoader()).toBe(false);
    });

  it('that fails, as an unsigned one does, is tried again when the guest comes back', async () => {
    const update = await offer('4');
    // A return during the download must not begin a second one: the service heeds it only while
    // `showFail` is true.
    phone.tell('resume');
    await vi.waitFor(() => expect(downloaded).toEqual(['4']));
    // The phone reports a fraction and the service shows whole percents: 0.416 is 41.6 percent,
    // rounded to 42.
    phone.tell('downloadBundleProgress', { bundleId: '4', progress: 0.416 });
    await vi.waitFor(() => expect([downloaded, update.percent()]).toEqual([['4'], 42]));

    download.error(new Error('Signature verification failed.'));
    // The loader stays on after a failure, because the banner needs it to show the message.
    await vi.waitFor(() => expect([update.showLoader(), update.showFail()]).toEqual([true, true]));
    expect(activated).toEqual([]);

    // Has to come before the return: a subject that has failed would fail the new attempt at once.
    download = new Subject();
    phone.tell('resume');
    await vi.waitFor(() => expect([update.showFail(), downloaded]).toEqual([false, ['4', '4']]));
    phone.tell('downloadBundleProgress', { bundleId: '4', progress: 0.9 });
    expect(update.showLoader()).toBe(true);
    download.next();
    await vi.waitFor(() => expect([update.showLoader(), activated]).toEqual([false, ['4']]));
  });

  it('from the store cannot be closed', async () => {
    // The reply names a version and a link as well, yet `success: 0` is looked at first, so
    // nothing is downloaded.
    await launch({
      success: 0,
      inAppVersion: '4',
      downloadUrl: { downloadurl: 'https://files.example/a.zip' },
    });
    // The page loads first.
    const opened = () => expect(create).toHaveBeenCalled();
    await vi.waitFor(opened, { timeout: 4000 });
    expect(create).toHaveBeenCalledWith(
      expect.objectContaining({ canDismiss: false, backdropDismiss: false }),
    );
    expect(downloaded).toEqual([]);
  });
});
