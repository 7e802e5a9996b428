import { Injectable, inject } from '@angular/core';
import { NavigationEnd, Router } from '@angular/router';
import {
  EMPTY,
  Observable,
  Subscription,
  catchError,
  defer,
  filter,
  finalize,
  first,
  map,
  merge,
  of,
  switchMap,
  tap,
  timer,
} from 'rxjs';
import { SsoService } from '../account/sso.service';
import { Edition } from '../edition';
import { ApiReply } from '../http/api-reply';
import { Backend } from '../http/backend';
import { missed$ } from '../missed';
import { ChinaSocketService } from '../realtime/china-socket.service';
import { onEach } from '../realtime/on-each';
import { RawSocket, SocketFrame } from '../realtime/raw-socket';
import { WebsocketService } from '../realtime/websocket.service';
import { ChinaSongQueueItem, MarkSettings, MilestoneSettings, OutletSettings } from '../records/outlet';
import { ChinaDataService } from './china-data.service';
import { DataService } from './data.service';
import { Here } from './here';

type Marks = Record<string, unknown>;

interface OutletReply extends ApiReply<OutletSettings> {
  /** China. */
  milestones?: MilestoneSettings;
}

const rooms = ['newsong', 'deletesong', 'updatesong', 'currentmark', 'showmarks'];

/** Whoever stands there is at no outlet. */
const outside = /^\/(china-)?(landing|login)/;
/** The page that the guest leaves is in view until then. */
const slideMs = 1_000;
/** The queue waits that long for the frames that change it. */
const connectMs = 2_000;

/**
 * What the outlet where the guest is says of itself: its settings, its record, and China's queue. Whoever first needs it
 * has it loaded; the stores keep it, and keep it current, until the guest leaves.
 */
@Injectable({ providedIn: 'root' })
export class Visit {
  private readonly backend = inject(Backend);
  private readonly china = inject(ChinaDataService);
  private readonly data = inject(DataService);
  private readonly here = inject(Here);
  private readonly sso = inject(SsoService);
  private readonly isChina = inject(Edition).is('china');
  private readonly store = inject(Edition).store;
  private readonly socket: RawSocket = this.isChina ? inject(ChinaSocketService) : inject(WebsocketService);

  private following = Subscription.EMPTY;
  private outlet?: string;

  constructor() {
    const router = inject(Router);
    router.events
      .pipe(
        filter((event) => event instanceof NavigationEnd),
        switchMap(() => (outside.test(router.url) ? timer(slideMs) : EMPTY)),
      )
      .subscribe(() => this.following.unsubscribe());
  }

  /** China's queue, once it is known. */
  readonly queue: Observable<ChinaSongQueueItem[]> = defer(() => {
    this.begin();
    return this.china.hasSongQueue.pipe(
      first(Boolean),
      switchMap(() => this.china.currentSongList),
    );
  });

  /** Loads it, unless it is there already. */
  begin(): void {
    const { location } = this.here;
    if (!location || (location === this.outlet && !this.following.closed)) return;
    this.following.unsubscribe();
    this.outlet = location;
    this.following = this.follow().subscribe();
  }

  /** Loads the settings anew. Without a sound answer, what is known stays. */
  settings(): Observable<unknown> {
    return this.ask<OutletReply>('/user/getOutletSettings').pipe(
      filter(({ data }) => !!data),
      tap((reply) => this.keep(reply)),
    );
  }

  /** Loads China's queue anew. */
  songs(): Observable<unknown> {
    const reply = this.ask<ApiReply<ChinaSongQueueItem[]>>('/user/getCurrentSongList');
    return this.china.loadSongQueueFrom(reply.pipe(map(({ data }) => data ?? [])));
  }

  private follow(): Observable<unknown> {
    const { country, location } = this.here.place();
    return merge(
      this.settings(),
      this.isChina ? this.followQueue() : this.record(location),
      ...rooms.map((room) => this.socket.inRoom(room + country + location)),
      this.socket.newFrames.pipe(
        filter(({ data }) => data != null),
        onEach((frame) => this.take(frame)),
      ),
    ).pipe(
      // The next outlet must not begin with what holds at this one.
      finalize(() => {
        this.keep({});
        this.data.updateSSOOutlet({});
      }),
    );
  }

  private record(location: string): Observable<unknown> {
    return defer(() => this.sso.getOutletDetail(location)).pipe(
      tap(({ status, data }) => {
        if (status === 'SUCCESS') this.data.updateSSOOutlet(data);
      }),
      catchError(() => EMPTY),
    );
  }

  /** Loaded whole whenever frames may have been missed, and changed by those in between. */
  private followQueue(): Observable<unknown> {
    this.socket.connectSocket();
    const connected$ = this.china.websocketSubscribe.pipe(
      switchMap((since) => (since ? of(since) : timer(connectMs))),
    );
    // Each connection tells by itself.
    const alone$ = missed$.pipe(filter(() => !this.socket.isOpen));
    return merge(connected$, alone$).pipe(
      switchMap(() => this.songs()),
      finalize(() => this.china.loadSongQueue(undefined)),
    );
  }

  private take({ action, data }: SocketFrame): void {
    if (action === 'showmarks') this.store.updateShowMarks(data as MarkSettings);
    if (!this.isChina) return;
    if (action === 'newsong') this.china.addNewSongQueue(data as ChinaSongQueueItem);
    if (action === 'updatesong') this.china.updateSongQueue(data as ChinaSongQueueItem);
    if (action === 'deletesong') this.china.deleteSongQueue(data as string);
    if (action === 'updatecurrentmark') this.china.updateCurrentMarks(data as Marks);
  }

  /** An empty reply leaves nothing of the outlet. */
  private keep({ data = {}, milestones = {} }: OutletReply): void {
    this.store.updateShowMarks(data.showMarks ?? {});
    if (this.isChina) {
      this.china.updateCurrentMarks(data.currentMarks ?? {});
      this.china.updateMilestones(milestones);
    } else {
      this.data.updateGslotSetting(data.gslot ?? {});
      this.data.updateTables(Array.isArray(data.tables) ? data.tables : []);
    }
    this.store.updateOuletSettings(data);
  }

  /** Gives only what the backend has accepted in so many words. */
  private ask<T extends ApiReply>(path: string): Observable<T> {
    return this.backend.refreshReply<T>(path, {}, { here: true, verdict: 'needed' });
  }
}
