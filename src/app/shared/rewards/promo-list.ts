/*
 * Draws a row for each reward: a picture if there is one, a tag for its kind, its title, and for a
 * voucher with a date the day it ends. The kind is looked up in a table of text keys before it is
 * translated; a kind the table lacks is translated under its own name. Titles are chosen by the
 * current language at each rendering. Rows are tracked by position, so two equal rewards may stand
 * in one list.
 */
import { Component, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { TextByLanguage } from '../../core/records/settings';
import { inLanguage } from '../../core/texts/by-language';
import { DayPipe } from '../../core/texts/day';
import { Languages } from '../../core/texts/languages';

/** One thing that a promo code or a notice brings. */
export interface PromoReward {
  /**
   * Missing or empty, the row has no picture and starts with its text.
   */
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

/** What the guest gets, each with its picture. */
@Component({
  selector: 'app-promo-list',
  imports: [DayPipe, TranslatePipe],
  template: `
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
  `,
  styles: `
    ul {
      display: grid;
      gap: 10px;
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
export class PromoList {
  private readonly languages = inject(Languages);
  /**
   * Required, so reading it before the parent has bound it throws.
   */
  readonly rewards = input.required<readonly PromoReward[]>();
  /**
   * A template reaches only members of its class, so the constant of the module is passed on here.
   */
  protected readonly names = names;

  protected titleOf({ title }: PromoReward): string {
    // The language is read at each call and not kept, so a title is not tied to the language at
    // creation.
    return inLanguage(title, this.languages.current());
  }
}
