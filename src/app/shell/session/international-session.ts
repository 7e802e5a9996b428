/*
 * Opens what a signed-in user needs and ties it to the session scope. The constructor sets up the
 * connections once, outside any scope; `attach` then joins the user's rooms and channels and
 * gathers the long-lived streams into one subscription. One of these streams follows the country
 * and runs `enter` for each new one, dropping what the last country's `enter` returned. The scope
 * has to be begun before `attach`, and ending it closes the rest.
 */
import { Injectable, inject } from '@angular/core';
import { Observable, distinctUntilChanged, filter, switchMap, tap } from 'rxjs';
import { ApiReply } from '../../core/http/api-reply';
import { Backend } from '../../core/http/backend';
import { missed$ } from '../../core/missed';
import { FcmService } from '../../core/notices/fcm.service';
import { RealtimeDatabase } from '../../core/realtime/database';
import { LiveEventService } from '../../core/realtime/live-event.service';
import { LiveValues } from '../../core/realtime/live-values';
import { SocketService } from '../../core/realtime/socket.service';
import { WebsocketService } from '../../core/realtime/websocket.service';
import { BlockedUser } from '../../core/records/user';
import { CountrySettingsLoader } from '../../core/session/country-settings';
import { DataService } from '../../core/session/data.service';
import { SessionScope } from '../../core/session/session-scope';
import { sideBySide } from '../../core/side-by-side';
import { UserLoader } from '../../core/user/user-loader';
import { paused$, resumed$ } from '../../device/app-state';
import { InAppNotices } from '../notices/in-app-notices';
import { Receipts } from './receipts';
import { SeasonAwards } from './season-awards';

/** What a signed-in user of the international edition brings: channels, notices, and the country's own. */
@Injectable({ providedIn: 'root' })
export class InternationalSession {
  private readonly backend = inject(Backend);
  private readonly receipts = inject(Receipts);
  private readonly data = inject(DataService);
  private readonly scope = inject(SessionScope);
  private readonly database = inject(RealtimeDatabase);
  private readonly websocket = inject(WebsocketService);
  private readonly socket = inject(SocketService);
  private readonly liveEvents = inject(LiveEventService);
  private readonly user = inject(UserLoader);
  private readonly settings = inject(CountrySettingsLoader);
  private readonly push = inject(FcmService);
  private readonly notices = inject(InAppNotices);
  private readonly awards = inject(SeasonAwards);

  /** The connections serve every session of a launch. */
  constructor() {
    this.websocket.connectSocket();
    // The database rests while the app is in the background. These subscriptions belong to no
    // scope, as the service itself stays for the whole launch.
    paused$.subscribe(() => this.database.goOffline());
    resumed$.subscribe(() => this.database.goOnline());
    // Each sign of life may come from a server that knows no rooms.
    inject(LiveValues)
      .at('server')
      .subscribe(() => this.socket.rejoinRooms());
  }

  /** Everything here ends with the session scope. */
  attach(uid: string): void {
    this.socket.joinSocketRoom(uid);
    // The function keeps its own `uid`, so it leaves the right room even when another user is
    // about to follow.
    this.scope.add(() => this.socket.leaveRoom(uid));
    this.socket.socketUser();
    void this.push.initFCM(uid);
    // Nobody waits for the connection here; the topics follow when `isConnected$` says so.
    void this.liveEvents.connect();
    this.scope.add(() => this.liveEvents.disconnect());
    // Empty values are dropped before the comparison, so a country that is cleared and then set
    // again to the same value doesn't count as new.
    const current$ = this.data.countryInfo.pipe(filter(Boolean), distinctUntilChanged());
    const served = [
      this.websocket.inRoom(uid),
      this.notices.follow(),
      this.liveTopics(uid),
      this.blockedUsers(),
      this.awards.follow(uid),
      current$.pipe(switchMap((current) => this.enter(uid, current))),
    ];
    // One subscription holds all the streams, so the scope needs only this to stop them, including
    // whatever `enter` has returned last.
    this.scope.add(sideBySide(...served).subscribe());
  }

  /** Each new connection has to be told the topics. */
  private liveTopics(uid: string): Observable<unknown> {
    const country = this.data.countryInfo.value;
    return this.liveEvents.isConnected$.pipe(
      filter(Boolean),
      tap(() => {
        this.liveEvents.subscribe('GENERIC', '/karvio');
        this.liveEvents.subscribe('COUNTRY', `/karvio/country/${country}`);
        this.liveEvents.subscribe('USER', `/karvio/user/${uid}`);
      }),
    );
  }

  /**
   * It stands outside the `switchMap`, so a change of country doesn't subscribe to it again. The
   * list is optional in the reply, and the store takes care of rows it has already.
   */
  private blockedUsers(): Observable<unknown> {
    type Blocked = ApiReply & { blockedUser?: BlockedUser[] };
    return this.backend
      .refreshReply<Blocked>('/api/getBlockedUsers')
      .pipe(this.data.loadBlockUser(({ blockedUser }) => blockedUser));
  }

  /** The user has come to a country: what depends on it is loaded and followed anew. */
  private enter(uid: string, country: string): Observable<unknown> {
    // These three calls start as soon as the country changes, and leaving the country doesn't take
    // them back. Only the streams returned below end with it.
    this.user.loadUser(country);
    void this.push.fcmSubscribe('userId', uid);
    void this.push.fcmSubscribe('countryLang', country + this.data.language.value);
    // From Malaysia to Singapore, `switchMap` lets go of Malaysia's streams, so something missed
    // afterwards loads the record for Singapore alone.
    return sideBySide(
      this.settings.follow(country),
      this.receipts.follow(uid, country),
      missed$.pipe(tap(() => this.user.loadRecord(country))),
      this.backend.refresh('/api/lastCountry', { country, time: Date.now() }),
    );
  }
}
