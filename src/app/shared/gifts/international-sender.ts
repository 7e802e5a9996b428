/*
 * Turns a gift order into a request to the backend and adds the gems of a gift to the guest's slot
 * count. The recipient decides which of two addresses is called. giftAddress stands apart from the
 * class because Giving builds the order of an instant top-up from the same fields.
 */
import { Injectable, inject } from '@angular/core';
import { Outcome } from '../../core/http/backend';
import { GiftItem } from '../../core/records/gifts';
import { DataService } from '../../core/session/data.service';
import { Here } from '../../core/session/here';
import { GiftOrder, GiftReply, GiftSender, feelGift } from './gift-sender';
import { isForAll } from './recipients';

/** The balance follows the guest's record, which comes by itself. */
@Injectable()
export class InternationalSender extends GiftSender {
  private readonly data = inject(DataService);
  private readonly here = inject(Here);

  protected request({ gift, song, to, message = '', picture }: GiftOrder): Promise<Outcome<GiftReply>> {
    // "sendtoBoth" and "sendtoAll" go to the first address, a single uid such as "mei" to the
    // second.
    const path = isForAll(to.saveto) ? '/api/newGiftToMultiple3' : '/api/newGift4';
    return this.backend.send<GiftReply>(path, {
      ...giftAddress(gift, song, to, this.here),
      tablenumber: '',
      description: message,
      picture: picture || (gift.picture ?? ''),
    });
  }

  protected countForSlot(gems: number): void {
    this.data.addGslotAccumulative(gems);
  }

  /**
   * Without points the gift is felt as if they had no upper limit.
   */
  protected feel(points = Infinity): Promise<void> {
    return feelGift(points);
  }

  /** Whoever sings now has got it, or the house. */
  protected moved({ kc }: GiftOrder['gift']): void {
    this.countForSlot(kc);
  }
}

/**
 * An empty song means an empty stage: at location "a1" the key becomes "no_songkey_a1", so it is
 * not blank.
 */
export function giftAddress(gift: GiftItem, song: string, { saveto, uids }: GiftOrder['to'], here: Here) {
  const { country, location } = here.place();
  return { no: gift.giftkey, saveto, uids, location, firebasekey: song || `no_songkey_${location}`, country };
}
