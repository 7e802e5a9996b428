/*
 * Turns a guest's choice into a booking request for the backend and keeps the guest's passes in
 * step with what was booked. The order made by prepare carries the choice, the path and the body:
 * count reads the body to see which pass was used, and withoutPass goes back to the choice to
 * prepare a second order. Invitations go out over HTTP, while their answers come in over the
 * socket as a stream of booleans.
 */
import { Injectable, inject } from '@angular/core';
import { filter, map, merge } from 'rxjs';
import { ApiReply, accepted } from '../../core/http/api-reply';
import { ChinaSocketService } from '../../core/realtime/china-socket.service';
import { ChinaDataService } from '../../core/session/china-data.service';
import { storedOutlet } from '../../core/session/here';
import { Here } from '../../core/session/here';
import { BookingDesk, BookingReply, Choice, Order, Partner, Song } from './booking-desk';
import { ChinaBookingRequest, chinaWay } from './booking-request';
import { SentInvitation, Stage } from './invitation';
import { Languages } from '../../core/texts/languages';

interface ChinaOrder extends Order {
  body: ChinaBookingRequest;
}

/** Bookings of the China edition; its partners are asked through the backend, and answer by socket. */
@Injectable()
export class ChinaDesk extends BookingDesk<ChinaOrder> {
  private readonly languages = inject(Languages);
  private readonly here = inject(Here);
  private readonly data = inject(ChinaDataService);
  private readonly socket = inject(ChinaSocketService);

  protected readonly duetQuestion = 'swal.Duet with';
  protected readonly duetBooked = 'swal.Youve joined the queue';
  /**
   * A function, so that the user is read at the moment of the call and not when the desk is built.
   */
  protected readonly guest = () => this.data.newUserInfo.value;

  protected async prepare(choice: Choice): Promise<ChinaOrder> {
    const { song, place, duet, partner, theme, pass } = choice;
    // The place type and the wish to use a pass together decide both the path and the type in the
    // body, so the two must come from the same call.
    const { path, type } = chinaWay(place.type, pass);
    const body: ChinaBookingRequest = {
      uid: place.uid,
      location: storedOutlet.read(),
      song: song.path,
      slot: duet ? 'duet' : 'single',
      country: 'china',
      themeno: theme.no,
      language: this.languages.current(),
      type,
      singeruid2: partner?.uid,
      key: place.key,
      express_pass_method: this.data.expressPass.value > 0 ? 'ticket' : 'kgem',
    };
    return { choice, path, body };
  }

  protected async invite(partner: Partner, song: Song): Promise<SentInvitation> {
    const { name, picture } = this.guest();
    const reply = await this.ask<ApiReply & { id?: number | string }>('/user/duetInvitation', {
      ...{ name, picture, userid: partner.uid, song: song.path },
      ...this.here.place(),
    });
    if (!accepted(reply)) throw new Error('The invitation was refused.');
    const { id } = reply;
    // Frames of other actions are dropped; of the rest, 'approved' becomes true and any other data
    // becomes false.
    const answers = this.socket.newFrames.pipe(
      filter(({ action }) => action === 'invitationstatus'),
      map(({ data }) => data === 'approved'),
    );
    return {
      answer: merge(answers, this.socket.inRoom(`invitationstatus${id}`)),
      close: (end: Stage) => {
        // An answered invitation is left alone. After any other end, such as 'withdrawn', the
        // backend is asked to delete it, and a failure of that request is swallowed because nobody
        // waits for it.
        const isAnswered = end === 'accepted' || end === 'declined';
        if (!isAnswered) this.ask('/user/deleteDuetInvitation', { id }).catch(() => undefined);
      },
    };
  }

  protected count({ body }: ChinaOrder): void {
    // Judged by the body as it was sent, not by the present passes. With 2 express passes prepare
    // wrote 'ticket', so one is taken off here; with 0 it wrote 'kgem' and the express passes stay
    // as they are.
    const { type, express_pass_method } = body;
    if (type === 'singing_pass') this.data.updateSingingPass(-1);
    if (type === 'gslot') this.data.updateGslot(-1, 'qty');
    if (type === 'express_pass' && express_pass_method === 'ticket') this.data.updateExpressPass(-1);
  }

  protected async withoutPass({ choice }: ChinaOrder, reply: BookingReply): Promise<void> {
    this.data.updateExpressPass(0);
    // The copy keeps song, place, theme and partner. With pass false, prepare asks chinaWay again,
    // so path and type are worked out anew for a booking without a pass.
    if (await this.wouldPay(reply)) await this.send(await this.prepare({ ...choice, pass: false }));
  }

  protected topUp(): Promise<unknown> {
    return this.nav.navigateForward('china-package2');
  }

  protected override tellEnd(end: Stage): void {
    // The partner is cleared before the base class reports the end, so whatever runs there already
    // finds no partner chosen.
    if (end === 'withdrawn') this.partner.set(undefined);
    super.tellEnd(end);
  }
}
