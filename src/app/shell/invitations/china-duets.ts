import { DestroyRef, Injectable, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import {
  Observable,
  Subject,
  distinctUntilChanged,
  filter,
  map,
  merge,
  switchMap,
  takeUntil,
  tap,
  timer,
} from 'rxjs';
import { missed$ } from '../../core/missed';
import { Dialogs } from '../../core/overlays/dialogs';
import { ApiReply } from '../../core/http/api-reply';
import { Backend, reasonOf } from '../../core/http/backend';
import { isOn } from '../../core/is-on';
import { ChinaSocketService } from '../../core/realtime/china-socket.service';
import { Switch } from '../../core/records/settings';
import { ChinaDataService } from '../../core/session/china-data.service';
import { DuetRequest, DuetRequests, patience, sameRequest } from './duet-requests';

/** Without an id there is none. */
type Pending = Partial<DuetRequest> | null;

interface AnswerReply extends ApiReply<Pending> {
  /** The other one had given up waiting. */
  deleted?: Switch;
}

/** Requests that the backend holds; it announces each one, and hands out the next with every answer. */
@Injectable()
export class ChinaDuets extends DuetRequests {
  private readonly data = inject(ChinaDataService);
  private readonly dialogs = inject(Dialogs);
  private readonly backend = inject(Backend);
  private readonly socket = inject(ChinaSocketService);
  private readonly destroyRef = inject(DestroyRef);

  readonly current = signal<DuetRequest | undefined>(undefined, { equal: sameRequest });
  /** What the backend is just being asked for no longer holds. */
  private readonly overtaken = new Subject<void>();

  constructor() {
    super();
    merge(
      this.ownRoom(),
      this.announced(),
      // Requests may have been missed while there was no connection, or there is still none.
      merge(this.data.websocketSubscribe, missed$.pipe(filter(() => !this.socket.isOpen))).pipe(
        switchMap(() => this.load()),
      ),
    )
      .pipe(takeUntilDestroyed())
      .subscribe();
  }

  async answer({ id }: DuetRequest, accepts: boolean): Promise<void> {
    this.overtaken.next();
    this.current.set(undefined);
    const body = { status: accepts ? 'approved' : 'rejected', id };
    const outcome = await this.backend.send<AnswerReply>('/user/updateInvitation', body);
    if (outcome.is !== 'accepted') {
      this.dialogs.toast({ message: reasonOf(outcome), color: 'danger', lasts: 3000 });
      // One that still waits comes back.
      this.load().pipe(takeUntilDestroyed(this.destroyRef)).subscribe();
      return;
    }
    const { reply } = outcome;
    // One that was announced meanwhile is open, and its answer brings this one again.
    if (isRequest(reply.data) && !this.current()) this.current.set(reply.data);
    if (isOn(reply.deleted)) {
      const message = 'swal.The invitation had been canceled or expired';
      this.dialogs.toast({
        message,
        color: 'purple',
        lasts: 3000,
        button: 'swal.Dismiss',
      });
    }
  }

  private ownRoom(): Observable<unknown> {
    return this.data.newUserInfo.pipe(
      map(({ uid }) => uid),
      filter(Boolean),
      distinctUntilChanged(),
      switchMap((uid) => this.socket.inRoom(`newduetinvitation${uid}`)),
    );
  }

  /** What is announced while another request is open comes with the answer to that one. */
  private announced(): Observable<unknown> {
    return this.socket.newFrames.pipe(
      filter(({ action }) => action === 'newduetinvitation'),
      map(({ data }) => data as Pending),
      filter((request) => isRequest(request) && !this.current()),
      tap((request) => this.announce(request as DuetRequest)),
      // Nobody tells when the other one has given up.
      switchMap(() => timer(patience + 2000)),
      switchMap(() => this.load()),
    );
  }

  private announce(request: DuetRequest): void {
    this.overtaken.next();
    this.current.set({ ...request, until: Date.now() + patience });
  }

  private load(): Observable<unknown> {
    const asked = this.backend.refreshReply<ApiReply<Pending>>(
      '/user/getInvitation',
      {},
      { verdict: 'needed' },
    );
    return asked.pipe(
      takeUntil(this.overtaken),
      tap(({ data }) => this.current.set(isRequest(data) ? data : undefined)),
    );
  }
}

function isRequest(pending: Pending | undefined): pending is DuetRequest {
  return pending?.id != null;
}
