/*
 * Turns a booking into an order for the international backend, choosing its mode, path and amount,
 * and follows it through to counting passes or topping up. prepare settles the mode first, since
 * the amount, the microphone check and the later count all depend on it. Invitations are entries
 * in the realtime database beneath the partner's user, whose status field carries the answer. When
 * a pass is refused or gems are short, the booking or the finished order is used again for another
 * attempt.
 */
import { Injectable, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { distinctUntilChanged, filter, map, switchMap } from 'rxjs';
import { blankPicture } from '../../../environments/environment';
import { SsoService } from '../../core/account/sso.service';
import { isOn } from '../../core/is-on';
import { RealtimeDatabase, serverTime } from '../../core/realtime/database';
import { dbPath } from '../../core/realtime/database-path';
import { LiveValues } from '../../core/realtime/live-values';
import { DataService } from '../../core/session/data.service';
import { Microphone } from '../../shared/outlet/microphone';
import { BookingMode, wayOf } from '../../shared/outlet/slot-kinds';
import { SeatRecord, noTable, tableAt } from '../../shared/outlet/seat-record';
import { InstantTopup } from '../../shared/payments/instant-topup';
import { OnlineUserEntry } from '../../core/records/people';
import { playerPath } from '../../shared/songs/song-path';
import { Booking, BookingReply, BookingOrder, Song } from './booking';
import { BookingDesk } from './booking-desk';
import { SongBookingRequest } from './booking-request';
import { SentInvitation } from './invitation';

export interface InternationalOrder extends BookingOrder {
  mode: BookingMode;
  /** Also within the body; a payment that it waits for is told of them. */
  details: { amount: number };
}

/** Bookings of the international edition; its partners are asked through the realtime database. */
@Injectable()
export class InternationalBookingDesk extends BookingDesk<InternationalOrder> {
  protected readonly data = inject(DataService);
  private readonly database = inject(RealtimeDatabase);
  private readonly live = inject(LiveValues);
  private readonly sso = inject(SsoService);
  private readonly microphone = inject(Microphone);
  private readonly instantTopup = inject(InstantTopup);

  protected readonly duetBooked = 'swal.Invitation accepted';
  /**
   * Needs instantTopup, so that field has to stay above this one; fields are set in the order they
   * are written.
   */
  protected override readonly back$ = this.instantTopup.back$;

  /**
   * Waits for a uid, then follows that guest's seat. Other changes to the user do not restart the
   * query, and a new uid drops the previous one. Until the first value arrives the seat is null.
   */
  private readonly seat = toSignal(
    this.data.userInfo.pipe(
      map(({ uid }) => uid ?? ''),
      filter(Boolean),
      distinctUntilChanged(),
      switchMap((uid) => this.live.at<SeatRecord>('tableAssign', uid)),
    ),
    { initialValue: null },
  );

  protected async prepare(booking: Booking): Promise<InternationalOrder | undefined> {
    const { slot, duet, partner, pass, gems } = booking;
    // A set gems means that the guest has agreed to a price, even a price of 0, so no ticket is
    // taken then. With 2 tickets and no gems this is true; with gems at 80 it is false.
    const takesTicket = gems === undefined && this.passes.express() > 0;
    const { path, name: mode } = wayOf(
      slot.kind,
      'international',
      slot.kind === 'express' ? takesTicket : pass,
    );
    // Checked before the partner is looked up, so a closed microphone ends the attempt early, with
    // no order.
    if (mode === 'normal' && !(await this.isMicOpen())) return undefined;

    const details = this.details(booking, mode);
    if (duet && partner) {
      const info = await this.sso.getPlayerInfo(partner.uid, this.here.country);
      if (info.status !== 'SUCCESS') throw new Error('The partner is not known.');
      details.singeruid2 = partner.uid;
      details.multi_title2 = hasTitles(info.data);
    }
    // details is the same object here and in the body, so the partner's fields set above appear in
    // both.
    return { booking, mode, details, path, body: { songdetails: details } };
  }

  protected async invite(partner: OnlineUserEntry, song: Song): Promise<SentInvitation> {
    const { uid = '', name = '', picture, rank = '' } = this.edition.user.value;
    const entry = dbPath('users', partner.uid, 'invitations', uid);
    // Set up before the entry is written, so that a connection lost just afterwards does not leave
    // the invitation with the partner.
    await this.database.removeOnDisconnect(entry);
    this.notify(partner, name, song);
    // The entry is named after the inviting guest, so a second invitation to the same partner
    // replaces the first.
    await this.database.set(entry, {
      uid,
      name,
      rank,
      song: song.path,
      picture: picture || blankPicture,
      date: serverTime,
      status: 'pending',
    });
    // Whoever looks into another app meanwhile still waits.
    const letGo = this.database.stayOnline();
    // Just the status is watched. 'pending' and the empty value after a removal pass the filter
    // below no more than any other word, so neither is taken for an answer.
    const answer = this.database.value<string>(dbPath('users', partner.uid, 'invitations', uid, 'status'));
    return {
      answer: answer.pipe(
        filter((status) => status === 'approve' || status === 'reject'),
        map((status) => status === 'approve'),
      ),
      // The hold on the connection is let go after the removal has finished, whether it succeeded
      // or not.
      close: () =>
        void this.database
          .remove(entry)
          .catch(() => undefined)
          .finally(letGo),
    };
  }

  /**
   * The gift is counted by the kind of slot and the passes by the mode, so the first line does not
   * exclude the others.
   */
  protected count({ mode, booking: { slot, pass } }: InternationalOrder): void {
    if (slot.kind === 'gift') this.data.addGslotQty(-1);
    if (mode === 'normal' && pass) this.passes.add('singing', -1);
    if (mode === 'vipexpress') this.passes.add('express', -1);
  }

  protected override refused({ finished }: BookingReply): void {
    if (isOn(finished)) this.data.updateGslotQty(0);
  }

  /** The guest confirms the song at its new price; a partner is asked again. */
  protected async payInstead({ booking }: InternationalOrder, reply: BookingReply): Promise<void> {
    // A reply without an amount still gives gems of 0 and not undefined, which keeps prepare from
    // taking a ticket again.
    await this.attempt({ ...booking, gems: reply.amount ?? 0 });
  }

  protected async topUp(order: InternationalOrder): Promise<void> {
    if (!this.data.countrySettings.value.showInstantTopUp) {
      // The guest leaves for the packages here, and the order is not placed again.
      await this.places.open('package2');
      return;
    }
    const { mode, booking, details } = order;
    const refused = { song_data: details, type: mode };
    const isPaid = booking.duet
      ? await this.instantTopup.pay('page', details.amount, 'songbook_duet', refused)
      : await this.instantTopup.pay('wallet', details.amount, 'songbook_solo', refused);
    // Once paid, the same order is placed as it stands, without going through prepare again.
    if (isPaid) await this.run(() => this.place(order));
  }

  private details(booking: Booking, mode: BookingMode): SongBookingRequest {
    const { song, slot, theme, duet, bill, gems } = booking;
    const { country, location } = this.here.place();
    // With a total of 150, a song price of 100 and agreed gems of 80, 'normal' sends 150,
    // 'vipexpress' 0 and the other modes 80, or 100 when no gems were agreed.
    const price = mode === 'vipexpress' ? 0 : (gems ?? bill.song ?? 0);
    const details: SongBookingRequest = {
      location,
      country,
      language: this.languages.current(),
      song: playerPath(song.path),
      song_name: slot.songName,
      singer_name: slot.singerName,
      tablenumber: this.tableNumber(),
      themeno: theme.no,
      multi_title: hasTitles(this.data.SSOuserInfo.value),
      gslotuid: slot.uid ?? '',
      amount: mode === 'normal' ? bill.total : price,
    };
    // A normal booking says whether it is a duet; the other modes name the slot by its key
    // instead.
    if (mode === 'normal') details.type = duet ? 'duet' : 'single';
    else details.key = slot.key;
    if (mode === 'challenge') details.challenge = true;
    return details;
  }

  /** Empty without a table. */
  protected tableNumber(): string {
    const table = tableAt(this.seat(), this.here.location, Date.now());
    return table === noTable ? '' : table;
  }

  /** The outlet closes it when no more songs are taken. */
  protected async isMicOpen(): Promise<boolean> {
    const isOpen = await this.microphone.isOpen();
    // Not awaited, so the attempt ends without waiting for the guest to close the message.
    if (!isOpen) void this.microphone.tellOff();
    return isOpen;
  }

  /** Rings the partner's phone; the invitation does not depend on it. */
  protected notify({ uid }: OnlineUserEntry, name: string, song: Song): void {
    // Every language other than English gets the Chinese words.
    const english = this.languages.current() === 'English';
    const message = english
      ? { title: `${name} invites you to sing`, description: `Accept and sing ${song.name} together?` }
      : { title: `${name} 邀你合唱`, description: `合唱一首${song.name}吗？` };
    void this.backend.send('/sendFcmMessage', { ...message, userid: uid });
  }
}

/**
 * A missing list and a single title both give false; it takes two.
 */
function hasTitles({ title }: { title?: unknown[] }): boolean {
  return (title?.length ?? 0) > 1;
}
