import { inject } from '@angular/core';
import { Observable, filter, finalize, merge, tap } from 'rxjs';
import { ApiReply } from '../../core/http/api-reply';
import { Backend } from '../../core/http/backend';
import { Here } from '../../core/session/here';
import { OutletReply, keepOutlet } from '../../shared/outlet/outlet-settings';
import { onEach } from '../../core/realtime/on-each';
import { RawSocket, SocketFrame } from '../../core/realtime/raw-socket';
import { MarkSettings } from '../../core/records/outlet';
import { ChinaDataService } from '../../core/session/china-data.service';
import { DataService } from '../../core/session/data.service';

const rooms = ['newsong', 'deletesong', 'updatesong', 'currentmark', 'showmarks'];

/** Keeps the store up to date with the outlet where the guest is; a shell has its own, and another outlet a new one. */
export abstract class OutletFeed {
  protected readonly backend = inject(Backend);
  protected readonly outlet = inject(Here).place();

  protected abstract readonly store: DataService | ChinaDataService;
  protected abstract readonly socket: RawSocket;

  /** Runs, and stays in the outlet's rooms, while it is subscribed. */
  follow(): Observable<unknown> {
    const { country, location } = this.outlet;
    return merge(
      this.getOutletSettings(),
      ...rooms.map((room) => this.socket.inRoom(room + country + location)),
      this.socket.newFrames.pipe(
        filter(({ data }) => data != null),
        onEach((frame) => this.take(frame)),
      ),
    ).pipe(
      // The next outlet must not begin with what holds at this one.
      finalize(() => keepOutlet(this.store, {})),
    );
  }

  getOutletSettings(): Observable<unknown> {
    const loaded = this.post<OutletReply>('/user/getOutletSettings', this.outlet);
    return loaded.pipe(
      filter(({ data }) => !!data),
      tap((reply) => keepOutlet(this.store, reply)),
    );
  }

  protected take({ action, data }: SocketFrame): void {
    if (action === 'showmarks') this.store.updateShowMarks(data as MarkSettings);
  }

  /** Gives only what the backend has accepted in so many words: without that, what is known stays. */
  protected post<T extends ApiReply>(path: string, body: object = {}): Observable<T> {
    return this.backend.refreshReply<T>(path, body, { verdict: 'needed' });
  }
}
