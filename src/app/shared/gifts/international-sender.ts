import { Injectable, inject } from '@angular/core';
import { Outcome } from '../../core/http/backend';
import { Photos } from '../../core/photos/photos';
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
  private readonly photos = inject(Photos);

  protected async request({
    gift,
    song,
    to,
    message = '',
    photo,
  }: GiftOrder): Promise<Outcome<GiftReply> | undefined> {
    let picture = gift.picture ?? '';
    if (photo) {
      const name = `${gift.giftkey}_gift_${this.data.userInfo.value.uid}_`;
      const stored = await this.photos.store(photo, name).catch(() => undefined);
      if (!stored) {
        const text = 'swal.Image upload failed. Please try again.';
        this.dialogs.toast({ message: text, position: 'top', color: 'danger', lasts: 2000 });
        return undefined;
      }
      picture = stored.link;
    }
    const path = isForAll(to.saveto) ? '/api/newGiftToMultiple3' : '/api/newGift4';
    return this.backend.send<GiftReply>(path, {
      ...giftAddress(gift, song, to, this.here),
      tablenumber: '',
      description: message,
      picture,
    });
  }

  protected countForSlot(gems: number): void {
    this.data.addGslotAccumulative(gems);
  }

  protected feel(points = Infinity): Promise<void> {
    return feelGift(points);
  }

  /** Whoever sings now has got it, or the house. */
  protected moved({ kc }: GiftOrder['gift']): void {
    this.countForSlot(kc);
  }
}

export function giftAddress(gift: GiftItem, song: string, { saveto, uids }: GiftOrder['to'], here: Here) {
  const { country, location } = here.place();
  return { no: gift.giftkey, saveto, uids, location, firebasekey: song || `no_songkey_${location}`, country };
}
