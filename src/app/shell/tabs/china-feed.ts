import { Injectable, computed, inject, signal } from '@angular/core';
import { Observable, distinctUntilChanged, filter, map, merge, switchMap, tap } from 'rxjs';
import { ApiReply } from '../../core/http/api-reply';
import { Backend } from '../../core/http/backend';
import { isOn } from '../../core/is-on';
import { ResultPages } from '../../core/navigation/result-pages';
import { ChinaSocketService } from '../../core/realtime/china-socket.service';
import { onEach } from '../../core/realtime/on-each';
import { ChinaDataService } from '../../core/session/china-data.service';
import { Here } from '../../core/session/here';
import { ChinaUserLoader } from '../../core/user/china-user-loader';
import { resumed$ } from '../../device/app-state';

type Vouchers = ApiReply & { exists?: number | boolean };

/** What is new for the guest during a visit. */
@Injectable()
export class ChinaFeed {
  private readonly backend = inject(Backend);
  private readonly country = inject(Here).country;
  private readonly pages = inject(ResultPages);
  private readonly socket = inject(ChinaSocketService);
  private readonly store = inject(ChinaDataService);
  private readonly user = inject(ChinaUserLoader);

  private readonly outlet = this.store.outletSettings.signal;
  /** Nobody has said yet that there is no singing here. */
  readonly sings = computed(() => {
    const { nosing } = this.outlet();
    return nosing === 0 || nosing === false || !Object.keys(this.outlet()).length;
  });
  readonly unreadChat = signal(false);
  readonly activeVoucher = signal(false);

  follow(): Observable<unknown> {
    return merge(this.results(), this.comingBack(), this.dots());
  }

  private results(): Observable<unknown> {
    return merge(
      this.store.newUserInfo.pipe(
        map(({ uid }) => uid),
        filter(Boolean),
        distinctUntilChanged(),
        switchMap((uid) => this.socket.inRoom(`songresult${uid}`)),
      ),
      this.socket.newFrames.pipe(
        filter(({ action, data }) => action === 'newsongresult' && data != null),
        onEach(({ data }) => this.showResult(data as string)),
      ),
    );
  }

  private showResult(key: string): void {
    const { uid } = this.store.newUserInfo.value;
    void this.pages.open('china-history-perform', { key, uid }, { kind: 'song' });
  }

  private comingBack(): Observable<unknown> {
    return resumed$.pipe(
      tap(() => {
        this.user.getNewUserInfo(this.country);
        this.socket.connectSocket();
      }),
    );
  }

  private dots(): Observable<unknown> {
    type Unread = ApiReply & { unread?: number | boolean };
    return merge(
      this.backend
        .refreshReply<Unread>('/user/checkUnreadChat', {}, { verdict: 'needed' })
        .pipe(tap(({ unread }) => this.unreadChat.set(isOn(unread)))),
      this.backend
        .refreshReply<Vouchers>('/user/checkActiveVoucher', { country: this.country }, { verdict: 'ignored' })
        .pipe(tap(({ exists }) => this.activeVoucher.set(isOn(exists)))),
    );
  }
}
