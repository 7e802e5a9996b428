import { Injectable, Signal, computed, inject } from '@angular/core';
import { takeUntilDestroyed, toObservable } from '@angular/core/rxjs-interop';
import { Observable, Subject, firstValueFrom, merge, of, skip } from 'rxjs';
import { ApiReply } from '../core/http/api-reply';
import { Backend, Outcome, reasonOf } from '../core/http/backend';
import { Loading, loading } from '../core/http/loading';
import { Dialogs } from '../core/overlays/dialogs';
import { soundRecords } from '../core/records/sound-records';
import { Guest } from '../core/user/guest';
import { PartyRoom, PartyRoomMember } from './room';

interface RoomReply extends ApiReply<PartyRoom> {
  userlist?: PartyRoomMember[];
}

/** What the guest changes in the party rooms. */
@Injectable({ providedIn: 'root' })
export class Rooms {
  private readonly backend = inject(Backend);
  private readonly dialogs = inject(Dialogs);
  private readonly looks = new Subject<void>();
  readonly looks$ = this.looks.asObservable();

  /** Every page that shows parties loads them again: something has changed, or may have. */
  lookAgain(): void {
    this.looks.next();
  }

  all(): Observable<PartyRoom[]> {
    return this.backend.read('/api/usergetpartylist', {}, { verdict: 'ignored' });
  }

  one(no: string): Observable<RoomReply> {
    return this.backend.readReply('/api/getroominfo', { no }, { verdict: 'ignored' });
  }

  /** The screen rests under the given word until the answer is there. */
  async change(path: string, body: object, cover: string): Promise<Outcome<ApiReply>> {
    const uncover = this.dialogs.load(cover);
    const outcome = await this.backend.send(path, body);
    await uncover();
    this.lookAgain();
    return outcome;
  }

  /** Ends a membership in a room, the own one or a guest's. */
  async remove(member: PartyRoomMember, room: string, cover = 'swal.Removing user'): Promise<boolean> {
    const outcome = await this.change('/api/removefromparty', { no: member.no }, cover);
    if (outcome.is === 'accepted') return true;
    // Of who has gone meanwhile, the page tells by itself.
    if (await this.hasMember(room, member))
      void this.dialogs.message({ icon: 'error', title: reasonOf(outcome) });
    return false;
  }

  /** True also when nobody can tell. */
  private async hasMember(room: string, { no }: PartyRoomMember): Promise<boolean> {
    const { userlist } = await firstValueFrom(this.one(room)).catch((): RoomReply => ({}));
    return !userlist || soundRecords<PartyRoomMember>(userlist, 'no').some((member) => member.no === no);
  }
}

/** Whether a password was refused, and nothing else. */
export const isWrongCode = (outcome: Outcome<object>): boolean =>
  outcome.is === 'refused' && outcome.reply.code === 'passcode';

/** Loads for as long as the page lives, and again after every change and with every new record of the guest. */
function loadingRooms<T, About>(load: (about: About) => Observable<T>, about: Signal<About | undefined>) {
  const loaded = loading(load, about);
  merge(inject(Rooms).looks$, toObservable(inject(Guest).user).pipe(skip(1)))
    .pipe(takeUntilDestroyed())
    .subscribe(() => loaded.again());
  return loaded;
}

export function loadingAllRooms(): Loading<PartyRoom[]> {
  const rooms = inject(Rooms);
  return loadingRooms(() => rooms.all(), inject(Guest).uid);
}

/** One room and who takes part. It stays empty when there is none of that number. */
export function loadingRoom(no: Signal<string>) {
  const rooms = inject(Rooms);
  // An address may name none.
  const wanted = computed(() => no() || '');
  const { value, state, again } = loadingRooms(
    (room): Observable<RoomReply> => (room ? rooms.one(room) : of({})),
    wanted,
  );
  const room = computed((): Partial<PartyRoom> => value()?.data ?? {});
  const members = computed(() => soundRecords<PartyRoomMember>(value()?.userlist, 'no'));
  return { room, members, state, again };
}
