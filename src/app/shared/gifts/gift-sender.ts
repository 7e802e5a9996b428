import { Injectable, inject } from '@angular/core';
import { ApiReply } from '../../core/http/api-reply';
import { Backend, Outcome, Refusal } from '../../core/http/backend';
import { isOn } from '../../core/is-on';
import { Dialogs, Toast } from '../../core/overlays/dialogs';
import { GiftItem } from '../../core/records/gifts';
import { Switch } from '../../core/records/settings';
import { haptic } from '../../device/haptics';
import { isConnected } from '../../device/network';
import { tellUnpaid } from '../payments/tell-unpaid';
import { Recipient } from './recipients';
import { TierCounters } from './tier-counters';

/** A gift, and whom the guest has seen on stage when it was tapped. */
export interface MeantGift {
  /** In the form that the guest has tapped. */
  gift: GiftItem;
  /** The key of the entry on stage; empty for an empty stage. */
  song: string;
  to: Recipient;
  message?: string;
  /** The address of a photo that goes along. */
  picture?: string;
  /** The outlet has only a few, and this is one of them. */
  isTaken?: boolean;
}

export interface GiftOrder extends MeantGift {
  /** The guest has asked for no more questions, and sends quickly. */
  unasked: boolean;
  thanks: Toast;
  /** Shows it on its way. */
  fly?: () => void;
}

/** Where a gift ended up; "next song" when the one on stage had just ended. */
export type Sent = 'sent' | 'next song' | 'empty stage' | 'not sent';

export interface GiftReply extends ApiReply {
  newsong?: Switch;
  newKey?: string;
}

/** Sends gifts to the stage. Each tap is a request of its own: cheering is quick. */
@Injectable()
export abstract class GiftSender {
  protected readonly backend = inject(Backend);
  protected readonly dialogs = inject(Dialogs);
  private readonly counters = inject(TierCounters);

  async send(order: GiftOrder): Promise<Sent> {
    const { gift, unasked, thanks, fly } = order;
    if (!unasked) this.dialogs.wait('swal.Please wait!', 'swal.We are sending your gift');
    // Without a network it stays on the phone.
    if (isConnected()) this.counters.raise(gift);
    const outcome = await this.request(order);
    // The gift is seen to fly, and nothing says that it is still on its way.
    if (!unasked) await this.dialogs.endWait();
    if (outcome.is === 'accepted') {
      this.countForSlot(gift.kc);
      fly?.();
      await this.feel(gift.kpoint);
      this.dialogs.toast(thanks);
      return 'sent';
    }
    if (outcome.is === 'refused' && isOn(outcome.reply.newsong)) {
      this.moved(gift, outcome.reply);
      return outcome.reply.newKey ? 'next song' : 'empty stage';
    }
    tellUnpaid(outcome, this.dialogs, { position: 'top', lasts: 2000 });
    this.failed(gift, outcome);
    return 'not sent';
  }

  protected abstract request(order: GiftOrder): Promise<Outcome<GiftReply>>;
  /** Gifts earn gift slots. */
  protected abstract countForSlot(gems: number): void;
  protected abstract feel(points?: number): Promise<void>;
  protected abstract moved(gift: GiftItem, reply: Partial<GiftReply> & Refusal): void;
  protected failed(_gift: GiftItem, _outcome: Outcome<GiftReply>): void {}
}

/** The phone answers a bigger gift more strongly. */
export function feelGift(points: number): Promise<void> {
  return feelPrize(points < 3000 ? 1 : points < 10_000 ? 2 : 3);
}

export function feelPrize(prize: number): Promise<void> {
  if (prize < 2) return haptic('Light', 300);
  return prize < 3 ? haptic('Medium', 600) : haptic('Heavy', 900);
}
