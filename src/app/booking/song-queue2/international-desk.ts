/*
 * Builds and places song bookings for the international edition, from the choice of mode to the
 * counting of passes. prepare gives undefined when the booking cannot go on, and otherwise an
 * order that keeps the choice beside the request, so that later steps can count, retry or pay for
 * the same thing. A partner is asked through an entry in the realtime database and answers by
 * changing its status. A refused pass leads to a new attempt with a price in gems, a successful
 * top-up to placing the same order again.
 */
import { Injectable, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { catchError, distinctUntilChanged, filter, map, of, switchMap } from 'rxjs';
import { blankPicture } from '../../../environments/environment';
import { SsoService } from '../../core/account/sso.service';
import { answerOf } from '../../core/http/answer-of';
import { ApiReply } from '../../core/http/api-reply';
import { isOn } from '../../core/is-on';
import { storedOutlet } from '../../core/session/here';
import { Here } from '../../core/session/here';
import { Languages } from '../../core/texts/languages';
import { InstantTopup } from '../../shared/payments/instant-topup';
import { RealtimeDatabase, serverTime } from '../../core/realtime/database';
import { dbPath } from '../../core/realtime/database-path';
import { DataService } from '../../core/session/data.service';
import { BookingDesk, BookingReply, Choice, Order, Partner, Song } from './booking-desk';
import {
  BookingMode,
  SongBookingRequest,
  TableAssignment,
  bookingPath,
  modeFor,
  playerPath,
  tableNumber,
} from './booking-request';
import { SentInvitation, Stage } from './invitation';

interface InternationalOrder extends Order {
  /**
   * Kept on the order because count and topUp need the mode that prepare settled on; the tickets
   * may have changed since.
   */
  mode: BookingMode;
  body: { songdetails: SongBookingRequest };
}

/** Bookings of the international edition; its partners are asked through the realtime database. */
@Injectable()
export class InternationalDesk extends BookingDesk<InternationalOrder> {
  private readonly languages = inject(Languages);
  private readonly here = inject(Here);
  private readonly data = inject(DataService);
  private readonly database = inject(RealtimeDatabase);
  private readonly sso = inject(SsoService);
  private readonly instantTopup = inject(InstantTopup);

  protected readonly duetQuestion = 'Duet with ';
  protected readonly duetBooked = 'swal.Invitation accepted';
  protected readonly guest = () => this.data.userInfo.value;

  /**
   * Follows the table of the current uid and switches when the uid changes. A failed read turns
   * into null; without that, each later reading of the signal would throw the error.
   */
  private readonly table = toSignal(
    this.data.userInfo.pipe(
      map(({ uid }) => uid ?? ''),
      filter(Boolean),
      distinctUntilChanged(),
      switchMap((uid) => this.database.value<TableAssignment>(dbPath('tableAssign', uid))),
      catchError(() => of(null)),
    ),
  );

  protected async prepare(choice: Choice): Promise<InternationalOrder | undefined> {
    const { place, duet, partner, pass, gems } = choice;
    const tickets = this.data.ticketNumber.value;
    // Agreed gems, 0 included, lead straight to 'vipkgem' whatever tickets are left; otherwise the
    // place and the number of tickets decide.
    const mode = gems === undefined ? modeFor(place.type, tickets) : 'vipkgem';
    if (mode === 'normal' && !(await this.micIsOpen())) return undefined;

    const songdetails = this.details(choice, mode);
    if (duet && partner) {
      const lookup = this.sso.getPlayerInfo(partner.uid, this.edition.country());
      const info = await answerOf(lookup).catch(() => undefined);
      // A lookup that failed and one that answered without success end alike: no order is made.
      if (info?.status !== 'SUCCESS') return undefined;
      songdetails.singeruid2 = partner.uid;
      songdetails.multi_title2 = hasTitles(info.data);
    }
    return { choice, mode, path: bookingPath(mode, { gslot: place.gslot, pass }), body: { songdetails } };
  }

  protected async invite(partner: Partner, song: Song): Promise<SentInvitation> {
    const { uid = '', name = '', picture, rank = '' } = this.guest();
    const entry = dbPath('users', partner.uid, 'invitations', uid);
    // Comes before the write below, so there is no moment in which the entry exists without its
    // removal being arranged.
    await this.database.removeOnDisconnect(entry);
    this.notify(partner, name, song);
    await this.database.set(entry, {
      ...{ uid, name, rank, song: song.path },
      picture: picture || blankPicture,
      date: serverTime,
      status: 'pending',
    });
    const answer = this.database.value<string>(dbPath('users', partner.uid, 'invitations', uid, 'status'));
    // The stream stays silent while the status is 'pending' or gone, and speaks with true for
    // 'approve' and false for 'reject'.
    return {
      answer: answer.pipe(
        filter((status) => status === 'approve' || status === 'reject'),
        map((status) => status === 'approve'),
      ),
      // Nothing waits for the removal, so its failure is caught here and not left as an unhandled
      // rejection.
      close: () => void this.database.remove(entry).catch(() => undefined),
    };
  }

  protected count({ mode, choice: { place, pass } }: InternationalOrder): void {
    // These two are set to a new total and not changed by a difference: with 3 tickets, a
    // 'vipexpress' booking stores 2. The gslot quantity is given the difference of -1 instead.
    const { singingPass, ticketNumber } = this.data;
    if (place.gslot) this.data.addGslotQty(-1);
    if (mode === 'normal' && pass) this.data.updateSingingPass(singingPass.value - 1);
    if (mode === 'vipexpress') this.data.updateTicketNumber(ticketNumber.value - 1);
  }

  protected override refused({ finished }: BookingReply): void {
    // The backend says that none are left, so the quantity goes to 0 at once and not down by one.
    if (isOn(finished)) this.data.updateGslotQty(0);
  }

  /** The guest confirms the song at its new price; a partner is asked again. */
  protected async withoutPass({ choice }: InternationalOrder, reply: BookingReply): Promise<void> {
    // The guest is asked first, and a no leaves everything as it was. The new gems value makes
    // prepare choose 'vipkgem' on the next round.
    if (await this.wouldPay(reply)) await this.attempt({ ...choice, gems: reply.amount ?? 0 });
  }

  protected async topUp(order: InternationalOrder): Promise<void> {
    if (!this.data.countrySettings.value.showInstantTopUp) {
      await this.nav.navigateForward('package2');
      return;
    }
    const { mode, choice, body } = order;
    // A duet is paid by way of 'page' and a solo song by 'wallet'; the constant pairs keep each
    // way tied to its action and to its exact type.
    const [way, action] = choice.duet
      ? (['page', 'songbook_duet'] as const)
      : (['wallet', 'songbook_solo'] as const);
    const { songdetails } = body;
    const data = { song_data: songdetails, type: mode };
    if (await this.instantTopup.pay(way, songdetails.amount, action, data))
      await this.run(() => this.place(order));
  }

  protected override tellEnd(end: Stage): void {
    // A failed invitation gets its own message before the base class deals with the end.
    if (end === 'failed') this.tell('swal.Something Went Wrong');
    super.tellEnd(end);
  }

  private details(choice: Choice, mode: BookingMode): SongBookingRequest {
    const { song, place, theme, duet, bill, gems } = choice;
    const location = storedOutlet.read();
    // With a total of 150, a song price of 100 and gems of 80 this gives 150, 0, 80 and 100 in the
    // order written. Without gems 'vipkgem' falls back to the song price of 100.
    const amounts = { normal: bill.total, vipexpress: 0, vipkgem: gems ?? bill.song, challenge: bill.song };
    // The spreads at the end add fields by mode: type for 'normal' and key for the rest, while
    // challenge is left out altogether unless the mode calls for it, because spreading false adds
    // nothing.
    return {
      location,
      country: this.edition.country(),
      language: this.languages.current(),
      song: playerPath(song.path),
      song_name: place.songName,
      singer_name: place.singerName,
      tablenumber: tableNumber(this.table(), location, Date.now()),
      themeno: theme.no,
      multi_title: hasTitles(this.data.SSOuserInfo.value),
      gslotuid: place.uid ?? '',
      amount: amounts[mode] ?? 0,
      ...(mode === 'normal' ? { type: duet ? 'duet' : 'single' } : { key: place.key }),
      ...(mode === 'challenge' && { challenge: true }),
    };
  }

  /** The outlet closes it when no more songs are taken. */
  private async micIsOpen(): Promise<boolean> {
    const request = this.here.place();
    const reply = await this.ask<ApiReply<{ open?: unknown }>>('/user/checkMic', request).catch(() => null);
    // The message needs an actual reply that does not say open. A failed request shows nothing
    // here, yet still counts as closed below, since only a plain true opens the way.
    if (reply && reply.data?.open !== true)
      void this.dialogs.message({ icon: 'warning', title: 'OffMic.Off Mic', text: 'OffMic.T1' });
    return reply?.data?.open === true;
  }

  /** Rings the partner's phone; the invitation does not depend on it. */
  private notify({ uid }: Partner, name: string, song: Song): void {
    const english = this.languages.current() === 'English';
    const message = english
      ? { title: `${name} invites you to sing`, description: `Accept and sing ${song.name} together?` }
      : { title: `${name} 邀你合唱`, description: `合唱一首${song.name}吗？` };
    // Neither awaited nor allowed to fail loudly, so the invitation goes on at once.
    this.ask('/sendFcmMessage', { ...message, userid: uid }).catch(() => undefined);
  }
}

/**
 * True from the second title on; a user without a list counts as having none.
 */
function hasTitles({ title }: { title?: unknown[] }): boolean {
  return (title?.length ?? 0) > 1;
}
