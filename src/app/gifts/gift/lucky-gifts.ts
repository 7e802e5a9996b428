/*
 * Loads the gifts that can win gems back and sends them, one per call. A page calls aim at the tap
 * and give once the tapping has paused, and the song remembered in between decides whether the
 * gift still goes out. After a successful reply the flight, the thanks and a possible jackpot
 * follow in a fixed order. A lack of gems, noticed here or by the server, leads to the top-up
 * page, and other failures are logged and told to the guest.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { Injectable, inject } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { Observable, catchError, defer, map, of, timeout } from 'rxjs';
import { SsoService } from '../../core/account/sso.service';
import { fallsShort } from '../../core/held';
import { loggable } from '../../core/http/api-reply';
import { outcomeOf } from '../../core/http/backend';
import { Places } from '../../core/navigation/places';
import { Dialogs } from '../../core/overlays/dialogs';
import { Sheets } from '../../core/overlays/sheets';
import { LuckyGift, LuckyGiftSection } from '../../core/records/gifts';
import { soundRecords } from '../../core/records/sound-records';
import { DataService } from '../../core/session/data.service';
import { Here } from '../../core/session/here';
import { flyGift } from '../../shared/gifts/gift-flight';
import { feelGift } from '../../shared/gifts/gift-sender';
import { GiftStage } from '../../shared/gifts/giving';
import { receiversOf } from '../../shared/gifts/recipients';
import { tellUnpaid } from '../../shared/payments/tell-unpaid';

const tooFewGems = 20123;

/** Gifts that may win gems back. Nobody is asked before, and there is no payment in place. */
@Injectable()
export class LuckyGifts {
  private readonly data = inject(DataService);
  private readonly dialogs = inject(Dialogs);
  private readonly here = inject(Here);
  private readonly places = inject(Places);
  private readonly sheets = inject(Sheets);
  private readonly sso = inject(SsoService);
  private readonly translate = inject(TranslateService);

  /** On stage when the guest tapped. */
  private song = '';

  /** The page does not wait long for them. */
  sections(): Observable<LuckyGiftSection[]> {
    // The place is read anew for each subscriber. A timeout or a failed request ends as an empty
    // list, so the page never sees an error from here.
    return defer(() => this.sso.giftLoader(this.here.country, this.here.location)).pipe(
      timeout(4000),
      map(({ status, data }) => (status === 'SUCCESS' ? soundRecords<LuckyGiftSection>(data, 'items') : [])),
      map((sections) => sections.filter(({ items }) => items!.length)),
      catchError(() => of([])),
    );
  }

  /** Gifts leave when the taps have paused: until then the song can end. */
  aim(stage: GiftStage): void {
    this.song = stage.song();
  }

  async give(gift: LuckyGift, stage: GiftStage, tile: Element): Promise<void> {
    if (stage.song() !== this.song) {
      const message = 'gifts2.The song is over, and nothing was sent.';
      return this.dialogs.toast({ message, position: 'top', color: 'warning', lasts: 3000 });
    }
    // Checked before the waiting dialog opens, so that there is none to close on this way out.
    if (fallsShort(this.data.kgemBalance, gift.kgem)) return this.toTopUp();
    this.dialogs.wait('swal.Please wait!', 'swal.We are sending your gift');
    const { country, location } = this.here.place();
    // Kept for the thanks further down: the guest may choose somebody else while the request is
    // running.
    const to = stage.recipient();
    try {
      const { status, data } = await this.sso.giftSender(country, location, {
        gift_id: gift.id,
        queue_uuid: stage.song() || `no_songkey_${location}`,
        recipients: receiversOf(to).filter(Boolean),
        message: '',
        image_url: '',
        on_us: true,
        quantity: 1,
      });
      // Thrown into the catch below, so a refusal within a normal reply is handled like a failed
      // request.
      if (status !== 'SUCCESS') throw new Error('The gift was not taken.');
      await this.dialogs.endWait();
      this.data.addGslotAccumulative(data.detail.amount);
      // Without a target nothing flies, and the wait for the landing is over at once.
      const target = stage.target();
      const landed = target && flyGift(gift.thumbnail_url, tile, target);
      await feelGift(gift.kpoint ?? Infinity);
      // A reply without a rebate counts as 0, which adds the words about no luck and skips the
      // jackpot.
      const won = data.rebate?.currency_amount ?? 0;
      const thanks = stage.thanks(to);
      const words = won > 0 ? [thanks.message] : [thanks.message, 'gifts2.No luck this time'];
      const message = words.map((text) => this.translate.instant(text)).join(' · ');
      this.dialogs.toast({ ...thanks, message });
      // The prize would come between the gift and whoever gets it.
      await landed;
      if (won > 0) await this.celebrate(won, data.rebate?.tier_level);
    } catch (error) {
      void this.dialogs.endWait();
      // The balance held here may have let the gift pass while the server finds too little. Both
      // cases end at the same page.
      if (error instanceof HttpErrorResponse && error.error?.code === tooFewGems) return this.toTopUp();
      console.warn('A lucky gift has failed.', loggable(error));
      tellUnpaid(outcomeOf(error), this.dialogs, { position: 'top' });
    }
  }

  /**
   * A win without a level is shown as prize 1. The component is imported only here, so guests who
   * win nothing do not load it.
   */
  private async celebrate(amount: number, prize = 1): Promise<void> {
    await this.sheets.open(
      () => import('./jackpot').then((m) => m.Jackpot),
      { amount, prize },
      { size: 'page', firm: true },
    );
  }

  private async toTopUp(): Promise<void> {
    const message = 'topup.Oh no! Insufficient Balance';
    this.dialogs.toast({ message, position: 'top', color: 'warning' });
    await this.places.open('package2', { tab: 'package' });
  }
}
