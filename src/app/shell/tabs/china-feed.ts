/*
 * Gathers what the tab bar marks as new and opens the page for a finished song. Nothing runs until
 * follow() is subscribed; it then joins three streams, and ending that subscription ends them all.
 * Song results come over the socket and lead to a page, while chats and vouchers end in signals
 * that the tabs read. The unread mark has two sources, the socket and the backend, and the later
 * one wins.
 */
import { Injectable, computed, inject, signal } from '@angular/core';
import { Observable, distinctUntilChanged, filter, map, merge, startWith, switchMap, tap } from 'rxjs';
import { ApiReply } from '../../core/http/api-reply';
import { Backend } from '../../core/http/backend';
import { isOff, isOn } from '../../core/is-on';
import { missedInView } from '../../core/missed';
import { ResultPages } from '../../core/navigation/result-pages';
import { ChinaSocketService } from '../../core/realtime/china-socket.service';
import { newsOf } from '../../core/realtime/news-of';
import { onEach } from '../../core/realtime/on-each';
import { ChinaDataService } from '../../core/session/china-data.service';
import { Here } from '../../core/session/here';
import { ChatNews } from '../../shared/chat/chat-news';

type Unread = ApiReply & { unread?: number | boolean };
type Vouchers = ApiReply & { exists?: number | boolean };

/** What is new for the guest during a visit. */
@Injectable()
export class ChinaFeed {
  private readonly backend = inject(Backend);
  private readonly country = inject(Here).country;
  private readonly missed$ = missedInView();
  private readonly news = inject(ChatNews);
  private readonly pages = inject(ResultPages);
  private readonly socket = inject(ChinaSocketService);
  private readonly store = inject(ChinaDataService);

  private readonly outlet = this.store.outletSettings.signal;
  /** Nobody has said yet that there is no singing here. */
  readonly sings = computed(() => {
    // Empty settings mean that none have come yet, and singing is offered. Once there are some,
    // only a nosing that is off keeps it: { nosing: 0 } gives true, { karviobox: 1 } gives false.
    const { nosing } = this.outlet();
    return isOff(nosing) || !Object.keys(this.outlet()).length;
  });
  readonly unreadChat = signal(false);
  readonly activeVoucher = signal(false);

  follow(): Observable<unknown> {
    return merge(this.results(), this.chats(), this.vouchers());
  }

  private results(): Observable<unknown> {
    // The room depends on the user, so a new uid moves on to that user's room, while an update of
    // the same user does not enter again. The frames are listened to apart from the rooms and
    // therefore picked by their action.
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
    // The uid is read when the result comes, not when following began, so it belongs to the user
    // of that moment.
    const { uid } = this.store.newUserInfo.value;
    void this.pages.open('china-history-perform', { key, uid }, { kind: 'song' });
  }

  /** Whatever comes is unread at first; once a chat has been read, the backend knows whether it was the last. */
  private chats(): Observable<unknown> {
    // Other changes to a chat, or a count above zero, say nothing about the remaining chats and
    // cause no request.
    const read$ = this.news.told$.pipe(filter(({ changes }) => changes.unread === 0));
    // startWith makes the first request at once. A newer reason to ask drops the request still
    // under way, so an older answer cannot come in after a newer one.
    return merge(
      newsOf(this.socket, 'newprivatemessage').pipe(tap(() => this.unreadChat.set(true))),
      merge(read$, this.missed$).pipe(
        startWith(undefined),
        switchMap(() =>
          this.backend.refreshReply<Unread>('/user/checkUnreadChat', {}, { verdict: 'needed' }),
        ),
        tap(({ unread }) => this.unreadChat.set(isOn(unread))),
      ),
    );
  }

  private vouchers(): Observable<unknown> {
    return this.backend
      .refreshReply<Vouchers>('/user/checkActiveVoucher', { country: this.country }, { verdict: 'ignored' })
      .pipe(tap(({ exists }) => this.activeVoucher.set(isOn(exists))));
  }
}
