import { Component, computed, inject, input, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { Edition } from '../../core/edition';
import { injectClose } from '../../core/overlays/sheets';
import { ChestBox } from './chest-box';
import { PromoGift } from './promo-gift';
import { PromoList, PromoReward } from './promo-list';

/** What a promo code has brought, in a chest or a gift that the guest opens first. Closes with true on the way to the bag. */
@Component({
  selector: 'app-promo-sheet',
  imports: [ChestBox, PromoGift, PromoList, TranslatePipe],
  template: `
    <div class="sheet">
      @if (!isOpen() && asGift()) {
        <app-promo-gift (opened)="reveal()" />
      } @else if (!isOpen()) {
        <app-chest-box [times]="[1100, 610]" (opened)="reveal()" />
      } @else {
        <header>
          <h2>{{ 'code-enter.VOUCHER CLAIMED' | translate }}</h2>
          <p class="second">{{ 'code-enter.SUCCESSFUL' | translate }}</p>
        </header>
        <app-promo-list [rewards]="rewards()" />
        @if (fillsBag()) {
          <button type="button" class="spot" (click)="close(true)">
            {{ 'code-enter.Go to My Bag' | translate }}
          </button>
        }
        <button type="button" class="link" (click)="close()">{{ 'code-enter.Close' | translate }}</button>
      }
    </div>
  `,
  styles: `
    header {
      text-align: center;
    }
  `,
})
export class PromoSheet {
  private readonly isChina = inject(Edition).is('china');
  readonly close = injectClose<true>();

  readonly rewards = input<PromoReward[]>([]);
  readonly asGift = input(false);
  readonly whenOpened = input<() => void>();
  protected readonly isOpen = signal(false);
  /** Without a voucher there is nothing new to see there; China's bag has the passes too. */
  protected readonly fillsBag = computed(
    () => this.isChina || this.rewards().some(({ type }) => type === 'voucher'),
  );

  protected reveal(): void {
    this.isOpen.set(true);
    this.whenOpened()?.();
  }
}
