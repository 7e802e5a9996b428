import {
  Component,
  booleanAttribute,
  computed,
  effect,
  inject,
  input,
  linkedSignal,
  output,
  signal,
  untracked,
} from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import {
  addCircleOutline,
  businessOutline,
  cardOutline,
  chatbubbleEllipsesOutline,
  chevronForward,
  qrCodeOutline,
  trashOutline,
  walletOutline,
} from 'ionicons/icons';
import { Edition } from '../../core/edition';
import { Checkout } from './checkout';
import { PaymentKey, cardKey, cardVendors, offerOf } from './methods';
import { PaymentDesk } from './payment-desk';
import { PhoneWallet } from './phone-wallet';
import { Purchase, isOpen } from './purchase';
import { SavedCard, SavedCards, groupsOf } from './saved-cards';

const idOf = ({ vendor, id }: SavedCard) => vendor + id;

/** The ways to pay that a purchase leaves open, and the saved cards of the page around it. A tap pays. */
@Component({
  selector: 'app-method-list',
  imports: [IonIcon, TranslatePipe],
  templateUrl: './method-list.html',
  styleUrl: './method-list.css',
  host: { '[class.tiles]': 'tiles()' },
})
export class MethodList {
  private readonly checkout = inject(Checkout);
  private readonly edition = inject(Edition);
  private readonly saved = inject(SavedCards);
  private readonly wallet = inject(PhoneWallet);
  protected readonly vendors = cardVendors;

  readonly purchase = input.required<Purchase>();
  /** Side by side, where there is less room. */
  readonly tiles = input(false, { transform: booleanAttribute });
  /** How many groups of a saved card's number are shown. */
  readonly groups = input<2 | 4>(2);
  /** A saved card has paid: there is nothing more to do here. */
  readonly paid = output();

  protected readonly busy = inject(PaymentDesk).busy;
  private readonly offer = computed(() => offerOf(this.edition.name, this.purchase().caller));
  protected readonly cards = computed(() => {
    const { gateways } = this.purchase();
    return this.offer().cards.flatMap((vendor) =>
      isOpen(gateways, cardKey(vendor, this.edition.name))
        ? this.saved.all().filter((card) => card.vendor === vendor)
        : [],
    );
  });
  /** Those that the guest saw first: later ones would push the other ways along. */
  private readonly known = linkedSignal({
    source: this.saved.settled,
    computation: () => new Set(untracked(this.saved.all).map(idOf)),
  });
  protected readonly methods = computed(() =>
    this.offer().methods.filter(({ key, anyValue }) => isOpen(this.purchase().gateways, key, anyValue)),
  );
  protected readonly settled = this.saved.settled;
  /** By a phone's wallet, too. */
  protected readonly isOpen = computed(
    () => !!(this.cards().length || this.methods().length || this.wallet.offeredFor(this.purchase()).length),
  );
  private readonly names = computed(() => [
    ...this.cards().map((card) => this.numberOf(card)),
    ...this.methods().map(({ label }) => label),
  ]);
  /** The card that was tapped last. */
  protected readonly chosen = signal<SavedCard | undefined>(undefined);

  constructor() {
    addIcons({
      addCircleOutline,
      businessOutline,
      cardOutline,
      chatbubbleEllipsesOutline,
      chevronForward,
      qrCodeOutline,
      trashOutline,
      walletOutline,
    });
    effect(() => {
      const purchase = this.purchase();
      untracked(() => this.saved.load(purchase));
    });
  }

  /** Whose it is, where others go by the same name. */
  protected vendorOf(name: string, vendor: string): string {
    return this.names().filter((other) => other === name).length > 1 ? vendor : '';
  }

  protected isLate(card: SavedCard): boolean {
    return !this.known().has(idOf(card));
  }

  protected numberOf(card: SavedCard): string {
    return groupsOf(card.number, this.groups());
  }

  /** The China backend deletes no cards of this vendor. */
  protected canRemove({ vendor }: SavedCard): boolean {
    return vendor !== 'tapPay' || this.edition.is('international');
  }

  protected remove(card: SavedCard): Promise<void> {
    return this.saved.remove(card, this.purchase().type);
  }

  protected async payWith(card: SavedCard): Promise<void> {
    this.chosen.set(card);
    if (await this.checkout.payWithCard(card, this.purchase())) this.paid.emit();
  }

  protected pay(key: PaymentKey): Promise<void> {
    return this.checkout.payBy(key, this.purchase());
  }
}
