import { Injectable, inject, signal } from '@angular/core';
import { Sheets } from '../../../core/overlays/sheets';
import { P2pGiftItem } from './p2p-gift';
import type { P2pGiftSheet, SentP2pGift } from './p2p-gift-sheet';

/** Who gets a gift. */
export interface P2pReceiver {
  uid: string;
  name?: string;
  picture?: string;
  /** The outlet where they are online. */
  location?: string;
}

interface Wrapping {
  /** What the guest has begun to write. */
  text?: string;
  /** Hears of the gift, also when the guest has put the sheet away by then. */
  sent?: (sent: SentP2pGift) => void;
}

/** Gives from a page that provides it, beside its sheets: what is chosen there stays until it is sent, whoever gets it. */
@Injectable()
export class P2pGiving {
  private readonly sheets = inject(Sheets);

  readonly gift = signal<P2pGiftItem | undefined>(undefined);
  readonly quantity = signal('1');

  async open(to: P2pReceiver, wrapping: Wrapping = {}): Promise<void> {
    const load = () => import('./p2p-gift-sheet').then((m) => m.P2pGiftSheet);
    await this.sheets.open<P2pGiftSheet>(load, { to, ...wrapping });
  }
}
