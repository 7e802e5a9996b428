/*
 * Brings the pages from the backend and the live messages from the socket together in one
 * timeline, judged by the server's clock. The constructor listens to the socket first and then
 * opens the timeline, whose pages wait for the server's time. The chat's details give the two
 * sides: the guest's own goes to the list of chats, and the partner's uid leads to the account
 * that completes `partner`. Live messages go through `take`, which drops, changes, recognises or
 * adds them; outgoing ones pass `complete` and `store`, called by the base class.
 */
import { Injectable, computed, effect, inject, signal, untracked } from '@angular/core';
import { takeUntilDestroyed, toObservable, toSignal } from '@angular/core/rxjs-interop';
import { Observable, catchError, defer, filter, forkJoin, map, merge, of, switchMap, throwError } from 'rxjs';
import { SsoService } from '../../core/account/sso.service';
import { Outcome, answerOf } from '../../core/http/backend';
import { loading } from '../../core/http/loading';
import { Places } from '../../core/navigation/places';
import { Dialogs } from '../../core/overlays/dialogs';
import { SocketService } from '../../core/realtime/socket.service';
import { Here } from '../../core/session/here';
import { sameId } from '../../core/session/session-store';
import { UserLoader } from '../../core/user/user-loader';
import { saidOk } from '../../shared/chat/said-ok';
import { Page, Timeline } from '../../shared/chat/timeline';
import { ChatMessage, Partner, lastLineOf } from '../chat-message';
import { Details, sidesOf } from '../details';
import { kindOf } from '../message-kinds';
import { Conversation } from './conversation';
import { CoachInvitation } from './coach-invitation';

interface LiveMessage extends ChatMessage {
  /** "global" for what is said in public, which comes over the same connection. */
  from?: string;
  /** Of an invitation, which arrives without a `msg`. */
  details?: CoachInvitation;
}

/** A conversation of the international edition. */
@Injectable()
export class InternationalConversation extends Conversation {
  private readonly dialogs = inject(Dialogs);
  private readonly here = inject(Here);
  private readonly places = inject(Places);
  private readonly socket = inject(SocketService);
  private readonly sso = inject(SsoService);
  private readonly user = inject(UserLoader);

  /** How far the server's clock is ahead of the phone's; the room opens once that is known. */
  private readonly lead = signal<number | undefined>(undefined);
  /**
   * Deferred, so each load runs it anew: after a failure the next load asks again, while a known
   * lead completes without a request. If the server says 1,180,000 and the phone 1,000,000, the
   * lead is 180,000 ms.
   */
  private readonly knowsLead = defer(async () => {
    if (this.lead() === undefined)
      this.lead.set((await answerOf(this.user.getServerTimestamp())) - Date.now());
  }).pipe(
    catchError((error) => {
      // The error is passed on after the toast, so that the load fails too instead of showing a
      // page with an uncorrected clock.
      this.dialogs.toast({ message: 'swal.Something Went Wrong' });
      return throwError(() => error);
    }),
  );

  /** By the server's clock. */
  override readonly now = computed(() => this.clock.now() + (this.lead() ?? 0));

  readonly timeline = new Timeline<ChatMessage>({
    id: 'chatcontent_id',
    // `forkJoin` emits once both have completed, and fails if either does; only the page is handed
    // on.
    load: (offset) => forkJoin([this.page(offset), this.knowsLead]).pipe(map(([page]) => page)),
    shows: (message) => !kindOf(message).abroad,
  });

  private readonly details = loading(() =>
    this.backend.read<Details>('/user/selectUserChatdetails', {
      chat_id: this.id,
      location: this.here.location,
    }),
  );
  private readonly uid = computed(() => this.me().uid);
  /**
   * Undefined until both the details and the guest's uid are known, because the uid tells which
   * side is the partner.
   */
  private readonly sides = computed(() => {
    const details = this.details.value();
    const uid = this.uid();
    return details && uid ? sidesOf(details, uid) : undefined;
  });
  /**
   * A computed string notifies only when its value changes, so new details about the same partner
   * do not fetch the account again.
   */
  private readonly partnerUid = computed(() => this.sides()?.partner.uid);
  /**
   * The error is caught inside `switchMap`: a failed lookup gives undefined, and the outer stream
   * lives on for another uid. A change of uid drops the lookup still under way.
   */
  private readonly account = toSignal(
    toObservable(this.partnerUid).pipe(
      filter((uid) => !!uid),
      switchMap((uid) =>
        defer(() => this.sso.getPlayerInfo(uid!, this.here.country)).pipe(catchError(() => of(undefined))),
      ),
      map((reply) => (reply?.status === 'SUCCESS' ? reply.data : undefined)),
    ),
  );
  /**
   * Stands as soon as the sides are known; portrait, titles and the rest follow with the account.
   * Titles without an English name are left out, as are hobbies that read "[]".
   */
  readonly partner = computed<Partner | undefined>(() => {
    const partner = this.sides()?.partner;
    const { thumbnail, description, hobbies, title } = this.account() ?? {};
    return (
      partner && {
        ...partner,
        portrait: thumbnail,
        titles: (title ?? []).map((names) => names['English']).filter(Boolean),
        description,
        hobbies: Array.isArray(hobbies) ? hobbies.filter((hobby) => hobby !== '[]') : [],
      }
    );
  });
  readonly isBlocked = computed(() => !!this.news.of(this.id).block);

  constructor() {
    super();
    // Only `sides` may trigger this. Without `untracked`, signals read inside `tell` would become
    // dependencies as well.
    effect(() => {
      const own = this.sides()?.own;
      if (own) untracked(() => this.news.tell(this.id, own));
    });
    // The same message may come twice over these streams; `hear` relies on the timeline to refuse
    // the repeat.
    merge(this.socket.inRoom(`chat${this.id}`), this.socket.socketChat<LiveMessage>())
      .pipe(takeUntilDestroyed())
      .subscribe((message) => this.take(message));
    // Comes after the subscription, so that what arrives while the first page loads is not missed.
    void this.timeline.open();
  }

  openSettings(): void {
    void this.places.open('chatinfo', { chatid: this.id, receiver: this.sides()?.partner });
  }

  protected complete(message: ChatMessage): ChatMessage {
    return { ...message, chatid: this.id, mute: this.news.of(this.id).mute };
  }

  protected store(message: ChatMessage): Promise<Outcome<object>> {
    return saidOk(this.backend.send('/user/newChat', message, { verdict: 'ignored' }));
  }

  /**
   * Only an empty page, or a reply of undefined, marks the end; a short page does not, so one more
   * request follows it.
   */
  private page(offset: number): Observable<Page<ChatMessage>> {
    const place = { chat_id: this.id, location: this.here.location };
    return this.backend
      .read<ChatMessage[] | undefined>(`/user/selectUserChat?offset=${offset}`, place)
      .pipe(map((messages = []) => ({ messages, isLast: !messages.length })));
  }

  /**
   * A message without `chatid` counts as meant for this room, as invitations need. They are
   * handled before the other kinds because they must first be rebuilt from `details`, with
   * `sender` as `sendby`.
   */
  private take(message: LiveMessage): void {
    const { chatid, details, from, type } = message;
    const isElsewhere = chatid != null && !sameId(chatid, this.id);
    if (isElsewhere) return;
    const { abroad } = kindOf(message);
    if (type === 'angel' && details) {
      const { chatcontent_id, sender } = details;
      this.hear({ chatcontent_id, type, sendby: sender, date: Date.now(), msg: { details } });
    } else if (abroad === 'change') {
      // Only `msg` is replaced; the date and sender of the listed entry stay.
      const { chatcontent_id, msg } = message;
      this.timeline.change((listed) => sameId(listed.chatcontent_id, chatcontent_id), { msg });
    } else if (abroad !== 'never' && from !== 'global') {
      // The guest's own ones are listed from the moment of sending, but for the chests: the backend writes those.
      if (this.isOwn(message) && type !== 'friendship') this.timeline.recognise(message);
      else this.hear(message);
    }
  }

  /** The list of chats hears of it too, but not what has no words. */
  private hear(message: ChatMessage): void {
    // What the timeline does not take, such as a repeat, leaves the list of chats as it was.
    if (this.timeline.receive(message)) this.news.tell(this.id, lastLineOf(message));
  }
}
