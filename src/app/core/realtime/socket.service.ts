import { Injectable, inject } from '@angular/core';
import {
  EMPTY,
  Observable,
  Subject,
  Subscription,
  combineLatest,
  distinctUntilChanged,
  filter,
  map,
  merge,
  of,
  switchAll,
  switchMap,
} from 'rxjs';
import type { Socket } from 'socket.io-client';
import { apiBaseUrl } from '../../../environments/environment';
import { resumed$ } from '../../device/app-state';
import { Backend } from '../http/backend';
import { soundAnswer } from '../records/sound-answer';
import { isRecord } from '../records/sound-records';
import { UserInfo } from '../records/user';
import { DataService } from '../session/data.service';
import { loadInto } from '../session/held';
import { SessionScope } from '../session/session-scope';
import { deriveSocketSvipFields, deriveSocketUserLevelFields } from '../user/levels';
import { Sums } from '../user/sums';
import { balancesOf, setBalances } from '../user/user-record';
import { missed$, socketReopened } from './missed';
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
  private readonly backend = inject(Backend);
  private readonly scope = inject(SessionScope);
  private readonly sums = inject(Sums);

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
   * A record waits for the level tables, and gets its place in them anew whenever they change. By then the app may
   * know more of the user than the backend has pushed. In another country the user has another record.
   */
  private followUser(): Subscription {
    const { countryInfo, svipInfo, userLevelLibrary } = this.data;
    const latest$ = countryInfo.pipe(
      distinctUntilChanged(),
      switchMap((country) => combineLatest([this.records(country), svipInfo, userLevelLibrary])),
    );
    let published: UserInfo | undefined;
    return latest$.subscribe(([record, table, library]) => {
      const user = record === published ? this.data.userInfo.value : record;
      const levelFields = deriveSocketUserLevelFields(user, library);
      if (!table.length || !levelFields) return;
      published = record;
      this.data.updateUser({ ...user, ...deriveSocketSvipFields(user, table), ...levelFields });
    });
  }

  /** What the backend pushes. A record that the phone may have missed is asked for. */
  private records(country: string): Observable<UserInfo> {
    const pushed$ = this.on<UserInfo | undefined>('upsertuser').pipe(
      map((user) => of(user ?? {}).pipe(onEach((sound) => setBalances(this.data, sound)))),
    );
    const again$ = new Subject<void>();
    const record = this.backend.refresh<UserInfo>(`${apiBaseUrl}/api/getUserInfo2`, { country }).pipe(
      this.sums.from(() => again$.next(), ...balancesOf(this.data)),
      loadInto(this.data.userInfo, (user) => user),
      map(() => this.data.userInfo.value),
    );
    return merge(pushed$, merge(missed$, again$).pipe(map(() => record))).pipe(switchAll());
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
