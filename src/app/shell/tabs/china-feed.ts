import { Injectable, inject, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { Observable, distinctUntilChanged, filter, finalize, map, merge, skip, switchMap, tap } from 'rxjs';
import { ApiReply } from '../../core/http/api-reply';
import { isOn } from '../../core/is-on';
import { ResultPages } from '../../core/navigation/result-pages';
import { ChinaSocketService } from '../../core/realtime/china-socket.service';
import { SocketFrame } from '../../core/realtime/raw-socket';
import { ChinaSongQueueItem } from '../../core/records/outlet';
import { ChinaDataService } from '../../core/session/china-data.service';
import { ChinaUserLoader } from '../../core/user/china-user-loader';
import { resumed$ } from '../../device/app-state';
import { OutletFeed } from './outlet-feed';

type Marks = Record<string, unknown>;
type Vouchers = ApiReply & { exists?: number | boolean };

/** The queue is loaded whole whenever frames may have been missed, and changed by those in between. */
@Injectable()
export class ChinaFeed extends OutletFeed {
  protected readonly store = inject(ChinaDataService);
  protected readonly socket = inject(ChinaSocketService);
  private readonly pages = inject(ResultPages);
  private readonly user = inject(ChinaUserLoader);

  /** Nobody has said yet that there is no singing here. */
  readonly sings = toSignal(
    this.store.outletSettings.pipe(
      skip(1),
      map(({ nosing }) => nosing === 0 || nosing === false),
    ),
    { initialValue: true },
  );
  readonly unreadChat = signal(false);
  readonly activeVoucher = signal(false);

  override follow(): Observable<unknown> {
    return merge(super.follow(), this.queue(), this.comingBack(), this.dots(), this.resultsRoom());
  }

  protected override take(frame: SocketFrame): void {
    const { action, data } = frame;
    if (action === 'newsong') this.store.addNewSongQueue(data as ChinaSongQueueItem);
    else if (action === 'updatesong') this.store.updateSongQueue(data as ChinaSongQueueItem);
    else if (action === 'deletesong') this.store.deleteSongQueue(data as string);
    else if (action === 'updatecurrentmark') this.store.updateCurrentMarks(data as Marks);
    else if (action === 'newsongresult') this.showResult(data as string);
    else super.take(frame);
  }

  private resultsRoom(): Observable<unknown> {
    return this.store.newUserInfo.pipe(
      map(({ uid }) => uid),
      filter(Boolean),
      distinctUntilChanged(),
      switchMap((uid) => this.socket.inRoom(`songresult${uid}`)),
    );
  }

  private showResult(key: string): void {
    void this.pages.open('china-history-perform', { key, uid: this.store.newUserInfo.value.uid });
  }

  private queue(): Observable<unknown> {
    return merge(this.store.websocketSubscribe, resumed$).pipe(
      switchMap(() => this.store.loadSongQueueFrom(this.songList())),
      // The next outlet must not begin with the queue of this one.
      finalize(() => this.store.loadSongQueue(undefined)),
    );
  }

  private songList(): Observable<ChinaSongQueueItem[]> {
    const reply = this.post<ApiReply<ChinaSongQueueItem[]>>('/user/getCurrentSongList', this.outlet);
    return reply.pipe(map(({ data }) => data ?? []));
  }

  private comingBack(): Observable<unknown> {
    return resumed$.pipe(
      tap(() => {
        this.user.getNewUserInfo(this.outlet.country);
        this.socket.connectSocket();
      }),
    );
  }

  private dots(): Observable<unknown> {
    const { country } = this.outlet;
    return merge(
      this.post<ApiReply & { unread?: number | boolean }>('/user/checkUnreadChat').pipe(
        tap(({ unread }) => this.unreadChat.set(isOn(unread))),
      ),
      this.backend
        .refreshReply<Vouchers>('/user/checkActiveVoucher', { country }, { verdict: 'ignored' })
        .pipe(tap(({ exists }) => this.activeVoucher.set(isOn(exists)))),
    );
  }
}
