import { Injectable, inject, injectAsync } from '@angular/core';
import { Edition, byEdition } from '../../core/edition';
import { isOn } from '../../core/is-on';
import { Places } from '../../core/navigation/places';
import { Toast } from '../../core/overlays/dialogs';
import { Sheets } from '../../core/overlays/sheets';
import { GiftItem } from '../../core/records/gifts';
import { Here } from '../../core/session/here';
import { goesUnasked } from './asking';
import type { GiftWords } from './gift-confirm';
import { ChinaSender } from './china-sender';
import { isLocked } from './gift-catalogue';
import { flyGift } from './gift-flight';
import { GiftSender, Sent } from './gift-sender';
import { GiftStock } from './gift-stock';
import { InternationalSender, giftAddress } from './international-sender';
import { Recipient } from './recipients';

/** Where gifts are given. It is asked when the gift leaves: the song may have changed meanwhile. */
export interface GiftStage {
  /** The key of the entry on stage; empty while there is none. */
  song(): string;
  recipient(): Recipient;
  thanks(to: Recipient): Toast;
  /** Where a gift lands on the screen. */
  target(): Element | null | undefined;
  /** The question can be switched off where it is asked. */
  letsStopAsking: boolean;
}

/** What a tap on a gift does: a question where one is due, the gems, and off it goes. */
@Injectable()
export class Giving {
  private readonly edition = inject(Edition);
  private readonly here = inject(Here);
  private readonly places = inject(Places);
  private readonly sender = inject(GiftSender);
  private readonly sheets = inject(Sheets);
  private readonly stock = inject(GiftStock);
  private readonly instantTopup = injectAsync(() =>
    import('../payments/instant-topup').then((m) => m.InstantTopup),
  );

  private readonly isInternational = this.edition.is('international');

  async give(gift: GiftItem, stage: GiftStage, tile: Element): Promise<Sent | 'sold out' | undefined> {
    const unasked = goesUnasked(stage.song());
    // Nobody pays for what they may not send.
    const locked = isLocked(gift, this.edition.user.value.svip_level);
    if (!locked && this.edition.store.kgemBalance.value < gift.kc) {
      return (await this.hasPaid(gift, stage)) ? this.send(gift, stage, tile) : undefined;
    }
    const hasOptions = this.isInternational && isOn(gift.multiplier) && !!gift.multiplier_list;
    if (unasked && !locked && !hasOptions) return this.send(gift, stage, tile);

    const answer = await this.ask(gift, stage, locked);
    if (answer === 'unlock') return void this.places.open('package2');
    if (!answer) return undefined;
    if (this.isInternational && isOn(gift.stockLimit)) {
      if (!stage.song()) return 'empty stage';
      const taken = await this.stock.take(gift);
      if (taken !== 'taken') return taken === 'sold out' ? taken : undefined;
    }
    return this.send(gift, stage, tile, answer);
  }

  private ask(gift: GiftItem, stage: GiftStage, locked: boolean): Promise<GiftWords | 'unlock' | undefined> {
    const custom = this.isInternational && isOn(this.edition.store.countrySettings.value.showCustomText);
    const load = () => import('./gift-confirm').then((m) => m.GiftConfirm);
    return this.sheets.open(load, { gift, locked, stage, custom: custom && !locked });
  }

  private async send(gift: GiftItem, stage: GiftStage, tile: Element, words?: GiftWords): Promise<Sent> {
    const song = stage.song();
    const to = stage.recipient();
    const fly = () => {
      const target = stage.target();
      if (target) flyGift(gift.thumbnail ?? '', tile, target);
    };
    return this.sender.send({
      gift,
      song,
      to,
      fly,
      ...words,
      unasked: goesUnasked(song),
      thanks: stage.thanks(to),
    });
  }

  /** The missing gems are paid in place where the country allows it, else at the shop. */
  private async hasPaid(gift: GiftItem, stage: GiftStage): Promise<boolean> {
    if (!this.isInternational || !isOn(this.edition.store.countrySettings.value.showInstantTopUp)) {
      await this.places.open('package2', this.isInternational ? { tab: 'package' } : {});
      return false;
    }
    const order = giftAddress(gift, stage.song(), stage.recipient(), this.here);
    return (await this.instantTopup()).pay('wallet', gift.kc, 'gifting', order);
  }
}

/** What a page that offers gifts provides; the sheets belong to the page. */
export const giving = [
  Giving,
  Sheets,
  byEdition(GiftSender, { international: InternationalSender, china: ChinaSender }),
];
