import { Injectable, inject } from '@angular/core';
import {
  EMPTY,
  Observable,
  Subject,
  Subscription,
  combineLatest,
  distinctUntilChanged,
  filter,
  first,
  map,
  merge,
  switchMap,
} from 'rxjs';
import type { Socket } from 'socket.io-client';
import { apiBaseUrl } from '../../../environments/environment';
import { resumed$ } from '../../device/app-state';
import { change } from '../held';
import { missed$, socketReopened } from '../missed';
import { soundAnswer } from '../records/sound-answer';
import { isRecord } from '../records/sound-records';
import { SvipLevel, UserInfo, UserLevelEntry } from '../records/user';
import { DataService } from '../session/data.service';
import { SessionScope } from '../session/session-scope';
import { deriveSocketSvipFields, deriveSocketUserLevelFields } from '../user/levels';
import { setBalances } from '../user/user-record';
import { onEach } from './on-each';
import { RoomClient } from './room-client';

/**
 * The international edition's Socket.IO connection: live events of rooms, and the user's record after each
 * change of it. Rooms joined before the library has arrived, or while the connection is down, are joined on
 * the next connect.
 */
@Injectable({ providedIn: 'root' })
export class SocketService extends RoomClient {
  private readonly data = inject(DataService);
  private readonly scope = inject(SessionScope);

  private readonly events = new Subject<{ name: string; msg: unknown }>();
  private userUpdates = Subscription.EMPTY;
  private socket?: Socket;

  constructor() {
    super();
    void this.connect();
    resumed$.subscribe(() => this.rejoinRooms());
  }

  rejoinRooms(): void {
    this.joinedRooms.forEach((room) => this.tell('joinRoom', room));
  }

  socketChat<T extends object>(): Observable<T> {
    return this.on('newmessage').pipe(filter(isRecord<T>));
  }

  socketAllChat<T extends object>(): Observable<T> {
    return this.on('allnewmessage').pipe(filter(isRecord<T>));
  }

  socketBurnVoucher<T>(): Observable<T> {
    return this.on('burnvoucher');
  }

  socketRedeemFriendship<T>(): Observable<T> {
    return this.on('openfriendship');
  }

  /** Keeps the store's user record and balances current while the user stays; the stream carries nothing. */
  socketUser(): Observable<never> {
    if (this.userUpdates.closed) {
      this.userUpdates = this.followUser();
      this.scope.add(this.userUpdates);
    }
    return EMPTY;
  }

  protected tell(action: 'joinRoom' | 'leaveRoom', room: string): void {
    if (this.socket?.connected) this.socket.emit(action, room);
  }

  private on<T>(name: string): Observable<T> {
    return this.events.pipe(
      filter((event) => event.name === name),
      map(({ msg }) => msg as T),
    );
  }

  /**
   * A record waits for the level tables. It waits in vain once the user's is asked for anew, after a sleep or for another
   * country: by then it is the older one.
   */
  private followUser(): Subscription {
    const { countryInfo, svipInfo, userLevelLibrary } = this.data;
    const pushed$ = this.on<UserInfo | undefined>('upsertuser').pipe(
      map((user) => user ?? {}),
      onEach((user) => setBalances(this.data, user)),
    );
    const tables$ = combineLatest([svipInfo, userLevelLibrary]).pipe(
      first(([table, library]) => table.length > 0 && library.length > 0),
    );
    const placed$ = pushed$.pipe(
      switchMap((user) => tables$.pipe(map((tables) => withLevels(user, ...tables)))),
      filter(Boolean),
    );
    return merge(countryInfo.pipe(distinctUntilChanged()), missed$)
      .pipe(switchMap(() => placed$))
      .subscribe((user) => change(this.data.userInfo, () => user));
  }

  private async connect(): Promise<void> {
    const { io } = await import('socket.io-client');
    this.socket = io(apiBaseUrl);
    this.socket.on('connect', () => this.rejoinRooms());
    this.socket.io.on('reconnect', socketReopened);
    this.socket.onAny((name: string, body?: { msg?: unknown }) =>
      this.events.next({ name, msg: soundAnswer(body?.msg) }),
    );
  }
}

/** Undefined for a level that the library lacks. */
function withLevels(user: UserInfo, table: SvipLevel[], library: UserLevelEntry[]): UserInfo | undefined {
  const levelFields = deriveSocketUserLevelFields(user, library);
  return levelFields && { ...user, ...deriveSocketSvipFields(user, table), ...levelFields };
}
