/*
 * Shows one voucher with its picture, code, title and, if given, its kind and status. The parent
 * decides what to tell: kind and status come in as keys, which the template looks up under
 * 'marketplacereward.', and the status also picks the colour of the badge. A parent that sets the
 * class 'past' on the element gets the picture grey and faded.
 */
import { Component, computed, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { voucherCode } from '../../core/id-codes';
import { Voucher } from '../../core/records/user';

/**
 * A status that is not listed, such as 'Cancelled', finds no tone; --tone is then left unset and
 * the badge falls back to --text-2.
 */
const tones: Record<string, string> = {
  Redeem: 'var(--accent)',
  Delivered: 'var(--done)',
  Used: 'var(--done)',
  Pending: 'var(--careful)',
  Shipping: 'var(--kgem)',
};

/** A voucher as the bag lists it. What is projected tells its date. */
@Component({
  selector: 'app-voucher-card',
  imports: [TranslatePipe],
  template: `
    <img [src]="voucher().picture" alt="" loading="lazy" decoding="async" />
    <div>
      <span class="small-text code figures">
        @if (kind(); as kind) {
          {{ 'marketplacereward.' + kind | translate }} ·
        }
        {{ code() }}
      </span>
      <strong class="two-lines">{{ voucher().title }}</strong>
      <span class="second small-text"><ng-content /></span>
    </div>
    @if (status(); as status) {
      <span class="badge" [style.--tone]="tones[status]">{{
        'marketplacereward.' + status | translate
      }}</span>
    }
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: 84px minmax(0, 1fr);
      gap: 2px 14px;
      padding: 12px;
      border-radius: var(--corner-m);
      background: var(--card);
      text-align: start;
    }
    img {
      grid-row: 1 / 3;
      width: 84px;
      height: 84px;
      border-radius: var(--corner-s);
      object-fit: cover;
      background: var(--raised);
    }
    div {
      display: grid;
      align-content: start;
      gap: 3px;
    }
    .code {
      letter-spacing: 0.04em;
      color: var(--text-3);
    }
    .badge {
      grid-column: 2;
      justify-self: start;
      align-self: end;
      margin-top: 4px;
      padding: 3px 10px;
      border-radius: 999px;
      background: color-mix(in srgb, var(--tone, var(--text-2)) 16%, transparent);
      font-size: 0.75rem;
      font-weight: 700;
      color: var(--tone, var(--text-2));
    }
    :host(.past) img {
      filter: grayscale(1);
      opacity: 0.7;
    }
  `,
})
export class VoucherCard {
  readonly voucher = input.required<Voucher>();
  /** What is shown of it besides its code. */
  readonly kind = input<string>();
  /**
   * Without it, or with '', there is no badge. It has to be the bare key, 'Shipping' for instance,
   * since translation and tone both depend on it.
   */
  readonly status = input<string>();
  protected readonly code = computed(() => voucherCode(this.voucher().id));
  /**
   * The template reaches members of the class but not constants of the module.
   */
  protected readonly tones = tones;
}
