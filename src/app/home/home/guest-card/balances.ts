/*
 * Shows the guest's points and gems as two buttons that lead to earning and topping up. The
 * balances come from the store of the edition; the name of the points, the currency sign and the
 * rate come from the country's settings. China shows the points as money with the count beneath,
 * the other edition the count alone. Until the guest is known the amounts stay blank, since a 0
 * would look like a real balance.
 */
import { DecimalPipe, NgTemplateOutlet } from '@angular/common';
import { Component, computed, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { Edition } from '../../../core/edition';
import { FirstTimes } from '../../../core/session/first-times';
import { Balance } from '../../../ui/balance';
import { Guest } from '../../../core/user/guest';
import { Places } from '../../../core/navigation/places';

/** What the guest can spend, and the ways to more of it. */
@Component({
  selector: 'app-balances',
  imports: [Balance, DecimalPipe, NgTemplateOutlet, TranslatePipe],
  template: `
    @if (isChina) {
      <button uiBalance="kpoint" [amount]="isKnown() ? money() : ''" (click)="places.openTab('singearn')">
        {{ 'home2.My' | translate }} {{ pointName() }}
        <span note class="below worth figures">
          @if (isKnown()) {
            ≈&nbsp;{{ points() | number: '1.0-0' }} {{ 'home2.pts' | translate }}
          } @else {
            &nbsp;
          }
        </span>
      </button>
    } @else {
      <button uiBalance="kpoint" [amount]="isKnown() ? points() : ''" (click)="places.openTab('singearn')">
        {{ 'home2.My K POINT' | translate }}
      </button>
    }
    <button uiBalance="kgem" [amount]="isKnown() ? gems() : ''" (click)="topUp()">
      {{ 'home2.My Balance' | translate }}
      @if (isChina) {
        <span note class="below"><ng-container [ngTemplateOutlet]="more" /></span>
      } @else {
        <ng-container more [ngTemplateOutlet]="more" />
      }
    </button>
    <ng-template #more>
      <span class="more" [class.dot]="firstTimes.marksTopUp()">{{ 'home2.Top Up' | translate }}</span>
    </ng-template>
  `,
  styles: `
    /* Side by side, unless the sums are too long for that. */
    :host {
      display: flex;
      flex-wrap: wrap;
      gap: 8px;
    }
    button {
      flex: 1 0 0;
      min-width: min-content;
      min-height: var(--touch);
      padding-block: 4px;
    }
    .below {
      display: block;
    }
    /* On a small phone the names need the room more than the signs do. */
    @media (max-width: 359px) {
      button {
        gap: 6px;
        min-width: 7.1rem;
        padding-inline: 9px;
      }
      button:last-child {
        min-width: 9.6rem;
      }
    }
    .worth {
      white-space: nowrap;
      font-size: 0.75rem;
      color: var(--text-2);
    }
    .more {
      position: relative;
      flex: none;
      white-space: nowrap;
      font-size: 0.8125rem;
      font-weight: 700;
      color: var(--accent);
    }
    .dot::after {
      content: '';
      position: absolute;
      top: -2px;
      right: -9px;
      width: 8px;
      height: 8px;
      border-radius: 50%;
      background: var(--spot-from);
    }
  `,
})
export class Balances {
  protected readonly edition = inject(Edition);
  protected readonly firstTimes = inject(FirstTimes);
  protected readonly places = inject(Places);
  private readonly guest = inject(Guest);
  /**
   * The function itself, not its result: called inside the computed values, it lets them follow a
   * change of the settings.
   */
  private readonly settings = this.guest.country;
  protected readonly isChina = this.edition.is('china');

  /**
   * Tells "not loaded yet" from "nothing left", which the balances alone cannot.
   */
  protected readonly isKnown = computed(() => !!this.guest.uid());
  protected readonly gems = this.edition.store.kgemBalance.signal;
  protected readonly points = this.edition.store.kpointBalance.signal;
  /**
   * The general name serves while the settings, or a currency within them, are missing.
   */
  protected readonly pointName = computed(() => this.settings().currency?.kpoint ?? 'K Point');
  /**
   * The no-break space keeps sign and sum on one line. With the sign "$", a rate of 100 and 1250
   * points, this gives "$ 12.50". A missing rate becomes NaN in Number(), which worth() turns into
   * "0".
   */
  protected readonly money = computed(() => {
    const { displayCurrency = '', sing_2_earn_rate } = this.settings();
    return `${displayCurrency}\u00a0${worth(this.points(), Number(sing_2_earn_rate))}`;
  });

  protected topUp(): void {
    // Cleared before leaving, so the dot is gone when the guest comes back, whether or not
    // anything was bought.
    this.firstTimes.marksTopUp.set(false);
    void this.places.open('package2');
  }
}

/**
 * Two decimals at least and three at most: 12.5 becomes "12.50" and 1234.5678 becomes "1,234.568".
 * One formatter serves all calls, as making one costs far more than using it.
 */
const money = new Intl.NumberFormat('en-US', { minimumFractionDigits: 2, maximumFractionDigits: 3 });

/** Points in the country's money, where so many of them are one of it. */
function worth(points: number, rate: number): string {
  // Guards the division: a rate of 0 would give infinity, and NaN would be shown as such. No
  // points give a plain "0", not "0.00".
  return points && rate ? money.format(points / rate) : '0';
}
