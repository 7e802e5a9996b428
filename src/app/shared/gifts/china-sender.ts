import { Injectable, inject } from '@angular/core';
import { Outcome, Refusal, isUnsure } from '../../core/http/backend';
import { GiftItem } from '../../core/records/gifts';
import { ChinaDataService } from '../../core/session/china-data.service';
import { Here } from '../../core/session/here';
import { Visit } from '../../core/session/visit';
import { ChinaUserLoader } from '../../core/user/china-user-loader';
import { GiftOrder, GiftReply, GiftSender, feelGift } from './gift-sender';
import { receiversOf } from './recipients';

/** The gems go off the balance with the tap, and come back when the gift is not taken. */
@Injectable()
export class ChinaSender extends GiftSender {
  private readonly data = inject(ChinaDataService);
  private readonly here = inject(Here);
  private readonly user = inject(ChinaUserLoader);
  private readonly visit = inject(Visit);

  protected request({ gift, song, to }: GiftOrder): Promise<Outcome<GiftReply>> {
    const { country, location } = this.here.place();
    const body = { key: gift.giftkey, receiveruids: receiversOf(to), location, song_key: song, country };
    const answer = this.backend.send<GiftReply>('/user/sendGift', body);
    // Hangs on the deed: what is asked for from now on may not know of it.
    this.data.updateKGEMBalance(-gift.kc);
    return answer;
  }

  protected countForSlot(gems: number): void {
    this.data.updateGslot(gems, 'accumulative');
  }

  protected async feel(points?: number): Promise<void> {
    if (points !== undefined) await feelGift(points);
  }

  protected moved({ kc }: GiftItem, { newKey }: Partial<GiftReply> & Refusal): void {
    if (!newKey) {
      this.data.updateKGEMBalance(kc);
      this.data.updateCurrentSongList([]);
      return;
    }
    this.countForSlot(kc);
    this.visit.songs().subscribe();
  }

  protected override failed({ kc }: GiftItem, outcome: Outcome<GiftReply>): void {
    // Without an answer it may have been taken after all.
    if (isUnsure(outcome)) this.user.loadUser(this.here.country);
    else this.data.updateKGEMBalance(kc);
  }
}
