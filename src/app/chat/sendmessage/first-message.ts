/*
 * Sends a text to a conversation of which only the id is known. The backend also wants the
 * receiver, so each edition looks that up first: abroad in the details of the conversation, in
 * China in its row from `findRoom`. Both ways end in an `Outcome`, even when the lookup fails, so
 * `send` can deal with success and failure in one place.
 */
import { Injectable, inject } from '@angular/core';
import { firstValueFrom } from 'rxjs';
import { Edition } from '../../core/edition';
import { Backend, Outcome, reasonOf } from '../../core/http/backend';
import { Dialogs } from '../../core/overlays/dialogs';
import { ChinaDataService } from '../../core/session/china-data.service';
import { Here } from '../../core/session/here';
import { Guest } from '../../core/user/guest';
import { ChatNews } from '../../shared/chat/chat-news';
import { lastLineOf } from '../chat-message';
import { findRoom } from '../find-room';
import { saidOk } from '../../shared/chat/said-ok';
import { sayIfSensitive } from '../../shared/chat/sensitive-words';
import { Details, sidesOf } from '../details';

/** Sends one text to a conversation that is not open. */
@Injectable()
export class FirstMessage {
  private readonly backend = inject(Backend);
  private readonly china = inject(ChinaDataService);
  private readonly dialogs = inject(Dialogs);
  private readonly edition = inject(Edition);
  private readonly guest = inject(Guest);
  private readonly here = inject(Here);
  private readonly news = inject(ChatNews);

  /** Whether it got through; if not, the guest is told. */
  async send(chatid: string, msg: string): Promise<boolean> {
    const outcome = await (this.edition.is('china') ? this.inChina(chatid, msg) : this.abroad(chatid, msg));
    if (outcome.is === 'accepted') {
      // Told only after the backend has accepted, so a refused text does not show up as the last
      // line. `text` runs anew here and dates the line at this moment.
      this.news.tell(chatid, lastLineOf(this.text(msg)));
      return true;
    }
    this.dialogs.toast({ message: reasonOf(outcome) });
    sayIfSensitive(outcome, this.dialogs);
    return false;
  }

  private async abroad(chatid: string, msg: string): Promise<Outcome<object>> {
    const uid = this.guest.uid();
    const place = { chat_id: chatid, location: this.here.location };
    const found = await this.backend.send<{ data?: Details }>('/user/selectUserChatdetails', place, {
      verdict: 'optional',
    });
    // False when the lookup was not accepted, undefined when the reply has no `data`; the next
    // line catches both.
    const details = found.is === 'accepted' && found.reply.data;
    // Without the details or the guest's uid there is no telling who the receiver is. Nothing is
    // posted, and an empty refusal takes the usual way to the toast.
    if (!details || !uid) return { is: 'refused', reply: {} };
    // With uid '2' in a record of users '1' and '2', the receiver is '1' and mute comes from
    // `mute2`.
    const { partner, own } = sidesOf(details, uid);
    const message = { ...this.text(msg), chatid, receiver: partner.uid, mute: own.mute };
    return saidOk(this.backend.send('/user/newChat', message, { verdict: 'ignored' }));
  }

  private async inChina(chatid: string, msg: string): Promise<Outcome<object>> {
    const found$ = findRoom(this.backend, this.china, this.here, chatid);
    // Without a default, `firstValueFrom` rejects when the search completes with no value; this
    // way it counts as a room that was not found.
    const room = await firstValueFrom(found$, { defaultValue: undefined });
    if (!room) return { is: 'refused', reply: {} };
    const message = { ...this.text(msg), receiver: room.frienduid, country: 'china' };
    return this.backend.send('/user/newMessage', message);
  }

  private text(msg: string) {
    // The part that both editions send and that the last line is made from. The fallback for a
    // missing uid matters in China only, since `abroad` has turned back before.
    return { msg, type: 'text' as const, date: Date.now(), sendby: this.guest.uid() ?? '' };
  }
}
