/*
 * Fills in the steps that the general booking desk leaves open, for the China edition. The order
 * prepared here fixes the path, the type and how an express slot is paid, and the same body later
 * tells which pass or slot to count down. Invitations go out by a backend call, while the answers
 * are merged from two socket streams.
 */
import { Injectable, inject } from '@angular/core';
import { filter, map, merge } from 'rxjs';
import { ApiReply } from '../../core/http/api-reply';
import { ChinaSocketService } from '../../core/realtime/china-socket.service';
import { ChinaDataService } from '../../core/session/china-data.service';
import { OnlineUserEntry } from '../../core/records/people';
import { wayOf } from '../../shared/outlet/slot-kinds';
import { Booking, BookingOrder, Song } from './booking';
import { BookingDesk } from './booking-desk';
import { ChinaBookingRequest } from './booking-request';
import { InvitationState, SentInvitation } from './invitation';

/**
 * The narrowed body lets count read back what was sent.
 */
interface ChinaOrder extends BookingOrder {
  body: ChinaBookingRequest;
}

/** Bookings of the China edition; its partners are asked through the backend, and answer by socket. */
@Injectable()
export class ChinaBookingDesk extends BookingDesk<ChinaOrder> {
  private readonly data = inject(ChinaDataService);
  private readonly socket = inject(ChinaSocketService);

  protected readonly duetBooked = 'swal.Youve joined the queue';

  /**
   * Reads the express passes held at this moment, so preparing the same booking again can change
   * the method from 'ticket' to 'kgem'.
   */
  protected async prepare(booking: Booking): Promise<ChinaOrder> {
    const { song, slot, duet, partner, theme, pass } = booking;
    const { path, name: type } = wayOf(slot.kind, 'china', pass);
    const body: ChinaBookingRequest = {
      uid: slot.uid,
      location: this.here.location,
      song: song.path,
      slot: duet ? 'duet' : 'single',
      country: 'china',
      themeno: theme.no,
      language: this.languages.current(),
      type,
      singeruid2: partner?.uid,
      key: slot.key,
      express_pass_method: this.passes.express() > 0 ? 'ticket' : 'kgem',
    };
    return { booking, path, body };
  }

  protected async invite(partner: OnlineUserEntry, song: Song): Promise<SentInvitation> {
    const { name, picture } = this.edition.user.value;
    const outcome = await this.backend.send<ApiReply & { id?: number | string }>(
      '/user/duetInvitation',
      { name, picture, userid: partner.uid, song: song.path },
      { here: true },
    );
    // The invitation holds this promise, so it learns of the failure by the rejection.
    if (outcome.is !== 'accepted') throw new Error('The invitation was not sent.');
    const { id } = outcome.reply;
    // Of these frames, 'approved' becomes true and any other data false, which counts as a no.
    const answers = this.socket.newFrames.pipe(
      filter(({ action }) => action === 'invitationstatus'),
      map(({ data }) => data === 'approved'),
    );
    return {
      answer: merge(answers, this.socket.inRoom(`invitationstatus${id}`)),
      close: (end: InvitationState) => {
        // An invitation that ended without an answer, such as an expired one, is deleted at the
        // backend.
        const isAnswered = end === 'accepted' || end === 'declined';
        if (!isAnswered) void this.backend.send('/user/deleteDuetInvitation', { id });
      },
    };
  }

  /**
   * Goes by the order as sent, not by the passes held now: an express slot paid with 'kgem' takes
   * off nothing.
   */
  protected count({ body }: ChinaOrder): void {
    const { type, express_pass_method } = body;
    if (type === 'singing_pass') this.passes.add('singing', -1);
    if (type === 'gslot') this.data.updateGslot(-1, 'qty');
    if (type === 'express_pass' && express_pass_method === 'ticket') this.passes.add('express', -1);
  }

  protected async payInstead({ booking }: ChinaOrder): Promise<void> {
    // Goes straight to send, not through place, so the partner is not invited a second time.
    await this.send(await this.prepare(booking));
  }

  protected topUp(): Promise<unknown> {
    return this.places.open('package2');
  }

  protected override tellEnd(end: InvitationState): void {
    // With the partner cleared, the next duet has to choose one again. The general desk shows no
    // message for this end.
    if (end === 'withdrawn') this.partner.set(undefined);
    super.tellEnd(end);
  }
}
