/*
 * Draws one wide button with a gem, a sum and two translated texts. The second text is styled like
 * a button of its own, yet the whole surface is a single click target. No state is kept: the sum
 * comes in through `gems` and a click goes out through `claim`, so the parent decides what
 * claiming does.
 */
import { DecimalPipe } from '@angular/common';
import { Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { Gem } from './gem';

/** Tells a guest without an account what they get for making one. */
@Component({
  selector: 'ui-account-offer',
  imports: [DecimalPipe, Gem, TranslatePipe],
  template: `
    <button type="button" (click)="claim.emit()">
      <ui-gem />
      <strong class="figures">{{ gems() | number: '1.0-0' }}</strong>
      <span>{{ 'login-new.SIGN UP REWARD' | translate }}</span>
      <span class="do">{{ 'login-new.Verify Now' | translate }}</span>
    </button>
  `,
  styles: `
    button {
      display: flex;
      align-items: center;
      gap: 8px;
      width: 100%;
      min-height: 50px;
      padding: 6px 6px 6px 14px;
      border: 1px solid color-mix(in srgb, var(--kgem) 36%, var(--line));
      border-radius: 25px;
      background: #15111fe0;
      font-size: var(--size-small);
      line-height: 1.2;
      text-align: start;
    }
    strong {
      font-size: 1rem;
      color: var(--kgem);
    }
    span {
      flex: 1;
    }
    .do {
      display: grid;
      flex: none;
      place-items: center;
      min-height: 36px;
      max-width: 50%;
      padding: 4px 14px;
      border-radius: 18px;
      background: var(--raised);
      font-weight: 700;
      color: var(--accent);
    }
  `,
})
export class AccountOffer {
  /**
   * Required, so a template that leaves it out does not compile. The pipe's '1.0-0' allows no
   * decimals: 1234.6 reads "1,235" in an English locale.
   */
  readonly gems = input.required<number>();
  readonly claim = output();
}
