/*
 * Plays one session of the China edition through and counts what it loads. The session, its scope
 * and the store are real; the socket's frames come from a `Subject`, and the streams replaced by
 * `never` emit nothing. The counts add up from step to step, so the order of the steps matters.
 */
import { provideHttpClient } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { NavController } from '@ionic/angular/nav-controller';
import { NEVER, Subject } from 'rxjs';
import { socketReopened } from '../../core/missed';
import { ChinaPush } from '../../core/notices/china-push';
import { FcmService } from '../../core/notices/fcm.service';
import { ChinaSocketService } from '../../core/realtime/china-socket.service';
import { SocketFrame } from '../../core/realtime/raw-socket';
import { ChinaDataService } from '../../core/session/china-data.service';
import { CountrySettingsLoader } from '../../core/session/country-settings';
import { SessionScope } from '../../core/session/session-scope';
import { ChinaUserLoader } from '../../core/user/china-user-loader';
import { InAppNotices } from '../notices/in-app-notices';
import { ChinaSession } from './china-session';

it('loads what changed again when something may have been missed, and after a paid package', () => {
  vi.useFakeTimers();
  const loadUser = vi.fn();
  const getMemberShipPackage = vi.fn();
  const newFrames = new Subject<SocketFrame>();
  const never = () => NEVER;
  TestBed.configureTestingModule({
    providers: [
      provideHttpClient(),
      { provide: NavController, useValue: {} },
      { provide: ChinaSocketService, useValue: { connectSocket: vi.fn(), inRoom: never, newFrames } },
      { provide: ChinaUserLoader, useValue: { loadUser, getMemberShipPackage } },
      { provide: CountrySettingsLoader, useValue: { loadChina: never } },
      { provide: ChinaPush, useValue: { follow: never } },
      { provide: FcmService, useValue: { fcmSubscribe: vi.fn() } },
      { provide: InAppNotices, useValue: { follow: never } },
    ],
  });
  const store = TestBed.inject(ChinaDataService);
  store.updateCountry('china');
  TestBed.inject(SessionScope).begin();
  TestBed.inject(ChinaSession).attach('cn-01');
  // The country is set already, so attaching loads the user at once.
  expect(loadUser).toHaveBeenCalledTimes(1);
  socketReopened();
  // The reload isn't expected in the same moment as the socket's return; a second on the fake
  // clock lets it come.
  vi.advanceTimersByTime(1000);
  expect(loadUser).toHaveBeenCalledTimes(2);
  // A `Subject` hands its frames on at once, so the rest needs no clock.
  vi.useRealTimers();

  const bought = { type: 'membershipsubscribe', data: { no: 7 } };
  newFrames.next({ action: 'inappnotification', data: { type: 'topup' } });
  newFrames.next({ action: 'newsongresult', data: '7' });
  // Two loads so far and two more: `topup` is found in the data of a notification, `newsongresult`
  // is the action of the frame itself.
  expect(loadUser).toHaveBeenCalledTimes(4);
  newFrames.next({ action: 'inappnotification', data: bought });
  // The first time was after the socket had reopened; neither attaching nor the two frames before
  // ask for packages.
  expect(getMemberShipPackage).toHaveBeenCalledTimes(2);
});
