/*
 * Follows two lists below the signed-in user, the offers received and the follow-ups on offers
 * given, and turns each into a signal with the one entry to show. An offer has a record with
 * either guest and a mark on the queue entry, and answering it changes all three. `decline` and
 * `cancel` take the same road: ask, read the record again, remove the mark, then write both sides.
 * The new state is not set here but comes back through the followed lists.
 */
import { Injectable, Signal, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { EMPTY, catchError, distinctUntilChanged, filter, map, switchMap } from 'rxjs';
import { Dialogs } from '../../core/overlays/dialogs';
import { Child, RealtimeDatabase } from '../../core/realtime/database';
import { dbPath } from '../../core/realtime/database-path';
import { PendingSlot, SlotTransferInvitation } from '../../core/records/invitations';
import { DataService } from '../../core/session/data.service';
import { Here } from '../../core/session/here';
import { sameId } from '../../core/session/session-store';
import { OutletQueue } from '../../shared/outlet/outlet-queue';
import { SlotSongs } from '../../shared/outlet/slot-songs';
import { removeLater } from '../../shared/outlet/remove-later';
import { waitsNoMore } from '../../shared/outlet/waits-no-more';

/** What another guest's app wrote goes into a path and an address. */
const plainKey = /^[\w-]+$/;

/** Queued slots that guests give each other: what is offered to this one, and what became of their own offer. */
@Injectable()
export class SlotOffers {
  /**
   * The injected services stand before the lists below, since field initialisers run in order and
   * `followed` uses `data` and `database` at once.
   */
  private readonly data = inject(DataService);
  private readonly database = inject(RealtimeDatabase);
  private readonly dialogs = inject(Dialogs);
  private readonly here = inject(Here);
  private readonly queue = inject(OutletQueue);
  private readonly songs = inject(SlotSongs);

  /**
   * Read as a signal, so blocking a giver takes the offer off the screen without a new answer from
   * the database.
   */
  private readonly blocked = this.data.blockUserInfo.signal;
  private readonly offers = this.followed<SlotTransferInvitation>('invitation_slot');
  private readonly followUps = this.followed<PendingSlot>('pending_slot');

  /**
   * Picks the last entry that passes all three conditions, or undefined if none does. With pending
   * offers from 5 and 6, the one from 6 shows; once 6 is blocked, the one from 5 does. The key of
   * an entry is the uid of the giver.
   */
  readonly offered = computed(() =>
    this.offers().findLast(
      ({ key: giver, value }) =>
        value.status === 'pending' &&
        plainKey.test(value.slotId ?? '') &&
        !this.blocked().some(({ blockuid }) => sameId(blockuid, giver)),
    ),
  );
  /**
   * Takes the last follow-up whatever its status, because the giver also has to see an answer;
   * undefined when there is none.
   */
  readonly given = computed(() => this.followUps().at(-1));

  /** To the songs of which one shall fill the slot. */
  async accept({ value }: Child<SlotTransferInvitation>): Promise<void> {
    await this.songs.open('transfer', { key: value.slotId, location: this.here.location });
  }

  /**
   * Keeps the record for the moment as rejected instead of removing it at once. Nothing is written
   * if the guest says no or the offer has changed.
   */
  async decline({ key: giver, value }: Child<SlotTransferInvitation>): Promise<void> {
    const offer = dbPath('users', this.uid, 'invitation_slot', giver);
    if (!(await this.isSure(value.slotId, 'tabs.Are you sure to decline?', 'tabs.Turn it down'))) return;
    // The giver may have thought better of it meanwhile.
    if (!(await this.stands(offer, value))) return;
    // Comes before the two statuses: if it fails, both records are still pending and the guest can
    // decline again.
    await this.unmark(value.slotId);
    await Promise.all([
      this.database.set(dbPath('users', giver, 'pending_slot', this.uid, 'status'), 'rejected'),
      this.database.set(dbPath('users', this.uid, 'invitation_slot', giver, 'status'), 'rejected'),
    ]);
    // The date goes along so that a newer offer from the same giver, which lies at the same path,
    // is not cleared in place of this one. Nobody waits for the removal.
    removeLater(this.database, offer, value.date);
  }

  /**
   * Unlike declining, this leaves no status behind: both records go, and the receiver no longer
   * has anything to answer.
   */
  async cancel({ key: receiver, value }: Child<PendingSlot>): Promise<void> {
    const followUp = dbPath('users', this.uid, 'pending_slot', receiver);
    if (!(await this.isSure(value.slotId, 'tabs.Are you sure to cancel?', 'tabs.Take it back'))) return;
    // The receiver may have taken the slot meanwhile.
    if (!(await this.stands(followUp, value))) return;
    // The slot is freed first; a failure here leaves both records in place for another try.
    await this.unmark(value.slotId);
    await Promise.all([
      this.database.remove(dbPath('users', receiver, 'invitation_slot', this.uid)),
      this.database.remove(followUp),
    ]);
  }

  /** The giver has read what became of the offer. */
  async acknowledge({ key: receiver }: Child<PendingSlot>): Promise<void> {
    // Removes the giver's own record only; the receiver's side is not touched.
    await this.database.remove(dbPath('users', this.uid, 'pending_slot', receiver));
  }

  /**
   * Read anew at each use, so paths are built for whoever is signed in at that moment.
   */
  private get uid(): string {
    return this.data.userInfo.value.uid ?? '';
  }

  /**
   * Gives the children of a node below the user as a signal, empty until the first answer. Other
   * changes to the user do not restart it, as only a different uid passes; `switchMap` then drops
   * the list of the former user. After an error the signal keeps its last value.
   */
  private followed<T>(node: string): Signal<Child<T>[]> {
    return toSignal(
      this.data.userInfo.pipe(
        map(({ uid }) => uid),
        filter((uid) => !!uid),
        distinctUntilChanged(),
        switchMap((uid) => this.database.children<T>(dbPath('users', uid!, node))),
        catchError(() => EMPTY),
      ),
      { initialValue: [] },
    );
  }

  /** About a place that still waits, and is still on offer. */
  private isSure(slotId: string, text: string, yes: string): Promise<boolean> {
    const buttons = { yes, no: 'tabs.Leave it' };
    // `transfer` is the child that `unmark` removes, so an entry without it is no longer on offer.
    const until = waitsNoMore(this.queue.entries, slotId, ({ transfer }) => !!transfer);
    return this.dialogs.confirm({ icon: 'warning', title: 'swal.Confirmation', text, until, ...buttons });
  }

  /**
   * True only if the record exists, is still pending and bears the date that the guest saw. For an
   * offer of date 100, a record that is gone, accepted or dated 200 gives false. It reads the
   * database and not the signal's value, which was taken before the question.
   */
  private async stands(path: ReturnType<typeof dbPath>, { date }: { date: number }): Promise<boolean> {
    const entry = await this.database.get<{ date: number; status: string }>(path);
    return entry?.date === date && entry.status === 'pending';
  }

  /** Takes the mark of the offer off the queue entry. */
  private async unmark(slotId: string): Promise<void> {
    // Leaves the queue entry itself alone: only its `transfer` child goes.
    await this.database.remove(this.here.ofOutlet('SongList', slotId, 'transfer'));
  }
}
