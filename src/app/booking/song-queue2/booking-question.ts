/*
 * Builds the text of the confirmation from a booking and resolves to the guest's answer, which the
 * desk awaits before it prepares an order. Solo and duet differ in the first line and the picture;
 * song and terms are put together alike.
 */
import { Injectable, inject } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { blankPicture } from '../../../environments/environment';
import { Dialogs } from '../../core/overlays/dialogs';
import { slotKinds } from '../../shared/outlet/slot-kinds';
import { gemName, gemsInWords } from '../../shared/payments/gems';
import { Booking } from './booking';

/** The last word before a booking: the song, who sings it, the kind of place and what it costs. */
@Injectable()
export class BookingQuestion {
  private readonly dialogs = inject(Dialogs);
  private readonly gemName = inject(gemName);
  private readonly translate = inject(TranslateService);

  ask(booking: Booking): Promise<boolean> {
    const { song, duet, partner } = booking;
    const buttons = { title: 'swal.Confirmation', yes: 'song-list.Sing' };
    // A song without a singer shows its name alone, with no dash left over.
    const names = [song.name, song.singer].filter(Boolean).join(' - ');
    const terms = this.termsOf(booking);
    // A duet that still lacks a partner is asked about like a solo.
    if (!duet || !partner) {
      const text = [this.say('swal.Confirm to sing'), names, terms].join('\n');
      return this.dialogs.confirm({ icon: 'info', text, ...buttons });
    }
    const text = [this.say('swal.Duet with') + partner.name, names, terms].join('\n');
    return this.dialogs.confirm({ picture: partner.picture || blankPicture, text, ...buttons });
  }

  private termsOf({ slot, pass, bill, gems }: Booking): string {
    const { title } = slotKinds[slot.kind];
    // Gems agreed on later take the place of the bill's total, even when they are 0.
    const price = gemsInWords(gems ?? bill.total, this.gemName);
    // Parts that are undefined, false or empty drop out before joining, so no separator stands
    // alone.
    return [
      title && this.say(title),
      slot.friend && this.say('song-queue.for {{name}}', { name: slot.friend }),
      pass && this.say('song-queue.song_ticket'),
      // Without a price the outlet has yet to say it.
      bill.song === undefined && gems === undefined ? '' : price,
    ]
      .filter(Boolean)
      .join(' · ');
  }

  private say(key: string, values?: object): string {
    return this.translate.instant(key, values);
  }
}
