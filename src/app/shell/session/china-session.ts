import { Injectable, inject } from '@angular/core';
import { Observable, distinctUntilChanged, filter, map, switchMap, tap } from 'rxjs';
import { missed$ } from '../../core/missed';
import { ChinaPush } from '../../core/notices/china-push';
import { FcmService } from '../../core/notices/fcm.service';
import { ChinaSocketService } from '../../core/realtime/china-socket.service';
import { ChinaDataService } from '../../core/session/china-data.service';
import { CountrySettingsLoader } from '../../core/session/country-settings';
import { SessionScope } from '../../core/session/session-scope';
import { sideBySide } from '../../core/side-by-side';
import { ChinaUserLoader } from '../../core/user/china-user-loader';
import { InAppNotices } from '../notices/in-app-notices';

/** What a signed-in user of the China edition brings. */
@Injectable({ providedIn: 'root' })
export class ChinaSession {
  private readonly data = inject(ChinaDataService);
  private readonly scope = inject(SessionScope);
  private readonly socket = inject(ChinaSocketService);
  private readonly user = inject(ChinaUserLoader);
  private readonly settings = inject(CountrySettingsLoader);
  private readonly fcm = inject(FcmService);
  private readonly push = inject(ChinaPush);
  private readonly notices = inject(InAppNotices);

  constructor() {
    this.socket.connectSocket();
  }

  /** Everything here ends with the session scope. */
  attach(uid: string): void {
    const current$ = this.data.countryInfo.pipe(filter(Boolean), distinctUntilChanged());
    this.scope.add(
      sideBySide(
        this.socket.inRoom(uid),
        // Whoever writes to the user is heard on every page.
        this.socket.inRoom(`privatechat${uid}`),
        this.notices.follow(),
        this.push.follow(uid),
        this.missedChanges(),
        this.recorded(),
        current$.pipe(
          switchMap((current) => {
            this.user.loadUser(current);
            void this.fcm.fcmSubscribe('userId', uid);
            void this.fcm.fcmSubscribe('countryLang', current + this.data.language.value);
            return this.settings.loadChina();
          }),
        ),
      ).subscribe(),
    );
  }

  /** Frames only tell what a balance has changed by. */
  private missedChanges(): Observable<unknown> {
    return missed$.pipe(tap(() => this.reload()));
  }

  /** The record has the package that was bought last, the sum that counts towards SVIP, and the marks of all songs. */
  private recorded(): Observable<unknown> {
    return this.socket.newFrames.pipe(
      map(({ action, data }) => (action === 'inappnotification' ? Object(data).type : action)),
      tap((type) => {
        if (type === 'topup' || type === 'newsongresult') this.user.loadUser(this.data.countryInfo.value);
        if (type === 'membershipsubscribe') this.reload();
      }),
    );
  }

  private reload(): void {
    const country = this.data.countryInfo.value;
    this.user.loadUser(country);
    this.user.getMemberShipPackage(country);
  }
}
