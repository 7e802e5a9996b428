import { Injectable, inject, injectAsync, signal } from '@angular/core';
import { filter, map, take, takeUntil, timer } from 'rxjs';
import { Edition, byEdition } from '../../core/edition';
import { fallsShort } from '../../core/held';
import { isOn } from '../../core/is-on';
import { Places } from '../../core/navigation/places';
import { Dialogs, Toast } from '../../core/overlays/dialogs';
import { Sheets } from '../../core/overlays/sheets';
import { GiftItem } from '../../core/records/gifts';
import { Here } from '../../core/session/here';
import { sameId } from '../../core/session/session-store';
import { OutletQueue } from '../outlet/outlet-queue';
import { goesUnasked } from './asking';
import type { GiftWords } from './gift-confirm';
import { ChinaSender } from './china-sender';
import { isLocked } from './gift-catalogue';
import { flyGift } from './gift-flight';
import { GiftSender, MeantGift, Sent } from './gift-sender';
import { GiftStock } from './gift-stock';
import { InternationalSender, giftAddress } from './international-sender';
import { Recipient, receiversOf, wholeStage } from './recipients';

/** Later, nobody wonders any more who has got a gift. */
const soonMs = 10_000;

/** Where gifts are given. It tells of now: a gift that was tapped keeps the song and the singers that it was meant for. */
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

/** Undefined when the guest has left it at that. */
type GiftEnd = Sent | 'sold out' | undefined;

/** What a tap on a gift does: a question where one is due, the gems, and off it goes. */
@Injectable()
export class Giving {
  private readonly dialogs = inject(Dialogs);
  private readonly edition = inject(Edition);
  private readonly here = inject(Here);
  private readonly places = inject(Places);
  private readonly queue = inject(OutletQueue);
  private readonly sender = inject(GiftSender);
  private readonly sheets = inject(Sheets);
  private readonly stock = inject(GiftStock);
  private readonly instantTopup = injectAsync(() =>
    import('../payments/instant-topup').then((m) => m.InstantTopup),
  );

  private readonly isInternational = this.edition.is('international');

  /** The guest is being asked, and the page must stay. */
  readonly asks = signal(false);
  /** What was written for a gift that has not gone out, and whom it was for. */
  private draft?: { whom: string; words: GiftWords };

  async give(gift: GiftItem, stage: GiftStage, tile: Element): Promise<GiftEnd> {
    const meant = { gift, song: stage.song(), to: stage.recipient() };
    // In China nobody pays for an empty stage.
    if (!this.isInternational && !meant.to.saveto) return undefined;
    // Nobody pays for what they may not send.
    const locked = this.isLocked(gift);
    const hasOptions = this.isInternational && isOn(gift.multiplier) && !!gift.multiplier_list;
    if (!locked && fallsShort(this.edition.store.kgemBalance, gift.kc)) {
      if (!(await this.hasPaid(meant))) return undefined;
    } else if (locked || hasOptions || !goesUnasked(meant.song)) {
      return this.askFirst(meant, stage, tile);
    }
    return this.send(meant, stage, tile);
  }

  private async askFirst(
    meant: MeantGift,
    stage: GiftStage,
    tile: Element,
    isLate = false,
  ): Promise<GiftEnd> {
    const answer = await this.ask(meant, stage, isLate);
    if (answer === 'unlock') return void this.places.open('package2');
    this.draft = answer && { whom: whom(meant), words: answer };
    if (!answer) return undefined;
    const { gift, song, isTaken } = meant;
    const takes = this.isInternational && isOn(gift.stockLimit) && !isTaken && stage.song() === song;
    if (takes) {
      if (!song) return void this.places.back();
      const taken = await this.stock.take(gift);
      if (taken !== 'taken') return taken === 'sold out' ? taken : undefined;
    }
    return this.send({ ...meant, ...answer, isTaken: isTaken || takes }, stage, tile);
  }

  private async ask(meant: MeantGift, stage: GiftStage, isLate: boolean) {
    const { gift, song, to } = meant;
    const custom = this.isInternational && isOn(this.edition.store.countrySettings.value.showCustomText);
    const locked = this.isLocked(gift);
    const load = () => import('./gift-confirm').then((m) => m.GiftConfirm);
    this.asks.set(true);
    try {
      return await this.sheets.open(load, {
        gift,
        locked,
        to: to.name,
        isLate,
        song: stage.letsStopAsking ? song : '',
        custom: custom && !locked,
        draft: this.draft?.whom === whom(meant) ? this.draft.words : undefined,
      });
    } finally {
      this.asks.set(false);
    }
  }

  private async send(meant: MeantGift, stage: GiftStage, tile: Element): Promise<GiftEnd> {
    const song = stage.song();
    const to = stage.recipient();
    if (song !== meant.song) {
      const isOwn = receiversOf(to).every((uid) => uid === this.edition.user.value.uid);
      if (to.name && !isOwn) {
        // The backend would give it to whoever sings now. That is for the guest to say, with the words that go along.
        const late = { ...meant, song, to };
        if (this.draft?.whom === whom(meant)) this.draft.whom = whom(late);
        return this.askFirst(late, stage, tile, true);
      }
      await this.dialogs.message({ icon: 'info', text: 'gifts2.The song is over, and nothing was sent.' });
      return undefined;
    }
    const fly = () => {
      const target = stage.target();
      if (target) flyGift(meant.gift.thumbnail ?? '', tile, target);
    };
    const unasked = goesUnasked(song);
    const sent = await this.sender.send({ ...meant, fly, unasked, thanks: stage.thanks(meant.to) });
    if (sent !== 'not sent') this.draft = undefined;
    if (sent === 'next song') this.thankNext(song, stage);
    // In China the gems come back.
    if (sent === 'empty stage' && this.isInternational)
      this.dialogs.toast(stage.thanks(wholeStage(undefined)));
    return sent;
  }

  /** The song has ended on the way. The phone may hear of the next one later than of the gift. */
  private thankNext(song: string, stage: GiftStage): void {
    this.queue.entries
      .pipe(
        map(([onStage]) => onStage),
        filter((onStage) => !!onStage && !sameId(onStage.key, song)),
        take(1),
        takeUntil(timer(soonMs)),
      )
      .subscribe((onStage) => this.dialogs.toast(stage.thanks(wholeStage(onStage))));
  }

  private isLocked(gift: GiftItem): boolean {
    return isLocked(gift, this.edition.user.value.svip_level);
  }

  /** The missing gems are paid in place where the country allows it, else at the shop. */
  private async hasPaid({ gift, song, to }: MeantGift): Promise<boolean> {
    if (!this.isInternational || !isOn(this.edition.store.countrySettings.value.showInstantTopUp)) {
      await this.places.open('package2', this.isInternational ? { tab: 'package' } : {});
      return false;
    }
    const order = giftAddress(gift, song, to, this.here);
    return (await this.instantTopup()).pay('wallet', gift.kc, 'gifting', order);
  }
}

const whom = ({ song, to }: MeantGift) => `${song} ${to.saveto}`;

/** What a page that offers gifts provides, beside sheets of its own. */
export const giving = [
  Giving,
  byEdition(GiftSender, { international: InternationalSender, china: ChinaSender }),
];
