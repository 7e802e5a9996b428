import { Component, computed, inject, input, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { Edition } from '../../core/edition';
import { injectClose } from '../../core/overlays/sheets';
import { TextByLanguage } from '../../core/records/settings';
import { inLanguage } from '../../core/texts/by-language';
import { DayPipe } from '../../core/texts/day';
import { Languages } from '../../core/texts/languages';
import { ChestBox } from './chest-box';
import { PromoGift } from './promo-gift';

/** One thing that a promo code brings. */
export interface PromoReward {
  thumbnail?: string;
  /** "voucher", "kcredit", "kpoint", "singing", "express" or others. */
  type: string;
  title?: TextByLanguage;
  /** When a voucher ends. */
  date?: number;
}

/** What the kinds are called on the bill and in the bag. */
const names: Record<string, string> = {
  voucher: 'code-enter.Voucher',
  kcredit: 'K GEM',
  kpoint: 'K POINT',
  singing: 'song-queue.song_ticket',
  express: 'song-queue.ticket',
};

/** What a promo code has brought, in a chest or a gift that the guest opens first. Closes with true on the way to the bag. */
@Component({
  selector: 'app-promo-sheet',
  imports: [ChestBox, DayPipe, PromoGift, TranslatePipe],
  template: `
    <div class="sheet">
      @if (!isOpen() && asGift()) {
        <app-promo-gift (opened)="isOpen.set(true)" />
      } @else if (!isOpen()) {
        <app-chest-box [times]="[1100, 610]" (opened)="isOpen.set(true)" />
      } @else {
        <header>
          <h2>{{ 'code-enter.VOUCHER CLAIMED' | translate }}</h2>
          <p class="second">{{ 'code-enter.SUCCESSFUL' | translate }}</p>
        </header>
        <ul [attr.aria-label]="'code-enter.Vouchers' | translate">
          @for (reward of rewards(); track $index) {
            <li>
              @if (reward.thumbnail; as picture) {
                <img [src]="picture" alt="" />
              }
              <div>
                <span class="tag">{{ names[reward.type] ?? reward.type | translate }}</span>
                <strong>{{ titleOf(reward) }}</strong>
                @if (reward.type === 'voucher' && reward.date) {
                  <span class="second small-text">
                    {{ 'code-enter.Valid until' | translate }} <b>{{ reward.date | day }}</b>
                  </span>
                }
              </div>
            </li>
          }
        </ul>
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
    ul {
      display: grid;
      gap: 10px;
      margin: 0;
      padding: 0;
      list-style: none;
    }
    li {
      display: flex;
      align-items: center;
      gap: 14px;
      padding: 12px;
      border-radius: var(--corner-m);
      background: var(--raised);
    }
    img {
      flex: none;
      width: 72px;
      height: 72px;
      border-radius: var(--corner-s);
      object-fit: cover;
    }
    div {
      min-width: 0;
    }
    li div {
      display: grid;
      justify-items: start;
      gap: 4px;
    }
    .tag {
      padding: 2px 8px;
      border-radius: 8px;
      background: color-mix(in srgb, var(--accent) 18%, transparent);
      font-size: 0.75rem;
      font-weight: 700;
      color: var(--accent);
    }
  `,
})
export class PromoSheet {
  private readonly languages = inject(Languages);
  private readonly isChina = inject(Edition).is('china');
  readonly close = injectClose<true>();

  readonly rewards = input<PromoReward[]>([]);
  readonly asGift = input(false);
  protected readonly isOpen = signal(false);
  /** Without a voucher there is nothing new to see there; China's bag has the passes too. */
  protected readonly fillsBag = computed(
    () => this.isChina || this.rewards().some(({ type }) => type === 'voucher'),
  );
  protected readonly names = names;

  protected titleOf({ title }: PromoReward): string {
    return inLanguage(title, this.languages.current());
  }
}
