/*
 * Lets a guest pick a gift, a quantity and a message for another guest, and sends them. The chosen
 * gift and quantity are signals of P2pGiving, so they outlast the sheet, while the message belongs
 * to the sheet. send takes a copy of all three before it waits, reports them through the sent
 * callback once the backend has accepted, and then closes the sheet.
 */
import { DecimalPipe } from '@angular/common';
import { Component, computed, inject, input, linkedSignal, signal } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { close } from 'ionicons/icons';
import { Backend } from '../../../core/http/backend';
import { loading } from '../../../core/http/loading';
import { Places } from '../../../core/navigation/places';
import { Dialogs } from '../../../core/overlays/dialogs';
import { injectClose } from '../../../core/overlays/sheets';
import { DataService } from '../../../core/session/data.service';
import { Here } from '../../../core/session/here';
import { Balance } from '../../../ui/balance';
import { Gem } from '../../../ui/gem';
import { Picture } from '../../../ui/picture';
import { Placeholder } from '../../../ui/placeholder';
import { Segment } from '../../../ui/segment';
import { tellUnpaid } from '../../payments/tell-unpaid';
import { P2pGiftItem } from './p2p-gift';
import { P2pGiving, P2pReceiver } from './p2p-giving';

/**
 * The values as they were ordered, not as the signals stand when the answer comes.
 */
export interface SentP2pGift {
  gift: P2pGiftItem;
  qty: number;
  message: string;
}

/**
 * The values are strings because the shared quantity signal holds one; price and send turn it into
 * a number.
 */
const quantities = [1, 5, 10, 20, 30].map((count) => ({ value: String(count), label: `x${count}` }));

/** A gift from one guest to another, wherever they are. International edition. */
@Component({
  selector: 'app-p2p-gift-sheet',
  imports: [Balance, DecimalPipe, Gem, IonIcon, Picture, Placeholder, Segment, TranslatePipe],
  templateUrl: './p2p-gift-sheet.html',
  styleUrl: './p2p-gift-sheet.css',
})
export class P2pGiftSheet {
  private readonly backend = inject(Backend);
  private readonly data = inject(DataService);
  private readonly dialogs = inject(Dialogs);
  private readonly here = inject(Here);
  private readonly places = inject(Places);

  /** Who gets it. */
  readonly to = input.required<P2pReceiver>();
  /** What the guest has begun to write. */
  readonly text = input('');
  /** Hears of the gift, also when the guest has put the sheet away by then. */
  readonly sent = input<(sent: SentP2pGift) => void>();
  readonly close = injectClose();

  protected readonly list = loading(() =>
    this.backend.read<P2pGiftItem[]>('/api/getP2PGiftList', { country: this.here.country }),
  );
  /**
   * Eight gifts make a page: 19 gifts give pages of 8, 8 and 3. Without a loaded list the result
   * has no pages to show yet, which differs from the empty array of an empty list.
   */
  protected readonly pages = computed(() => {
    const gifts = this.list.value();
    return (
      gifts &&
      Array.from({ length: Math.ceil(gifts.length / 8) }, (_, page) => gifts.slice(page * 8, page * 8 + 8))
    );
  });
  protected readonly me = this.data.userInfo.signal;
  protected readonly gems = this.data.kgemBalance.signal;

  private readonly giving = inject(P2pGiving);
  protected readonly gift = this.giving.gift;
  /**
   * Starts from the text handed in and can be edited; a new text from outside replaces what was
   * edited.
   */
  protected readonly message = linkedSignal(() => this.text());
  protected readonly quantities = quantities;
  protected readonly quantity = this.giving.quantity;
  /**
   * A gift of 10 gems with quantity "5" costs 50; without a gift the price is 0.
   */
  protected readonly price = computed(() => (this.gift()?.kc ?? 0) * Number(this.quantity()));
  /** The gift that is on its way. */
  protected readonly sending = signal<P2pGiftItem | undefined>(undefined);

  constructor() {
    addIcons({ close });
  }

  protected async send(): Promise<void> {
    const gift = this.gift();
    // Nothing is awaited between this check and the setting of sending, so a second tap cannot
    // slip through and order twice.
    if (this.sending()) return;
    if (!gift) return this.tell('P2P.warn_msg_1', 'warning');
    const qty = Number(this.quantity());
    const message = this.message();
    this.sending.set(gift);
    const { location } = this.here;
    const body = { no: gift.no, messages: message, qty, receiveruid: this.to().uid, location };
    const outcome = await this.backend.send('/api/newP2pGift2', body);
    if (outcome.is !== 'accepted') {
      // Frees the button for another try. The gift, the quantity and the message are still there.
      this.sending.set(undefined);
      return tellUnpaid(outcome, this.dialogs, { message: 'P2P.err_msg' });
    }
    this.tell('P2P.success_msg', 'success');
    // Only the gift is cleared, the quantity stays. sending stays set too, so nothing more can be
    // sent while the sheet waits to close.
    this.gift.set(undefined);
    this.sent()?.({ gift, qty, message });
    // The gift is seen on its way.
    setTimeout(() => void this.close(), 1500);
  }

  protected async topUp(): Promise<void> {
    // The sheet has to be gone before the shop opens.
    await this.close();
    await this.places.open('package2');
  }

  private tell(message: string, color: string): void {
    this.dialogs.toast({ message, color });
  }
}
