/*
 * Shows a China top-up from the figures given as inputs, without fetching a receipt. The amounts
 * bought come in as text and are made whole numbers, while the purse above them shows the live
 * balances of the store. The drawing itself is left to the success view, whose done event leads
 * back.
 */
import { DecimalPipe } from '@angular/common';
import { Component, computed, inject, input } from '@angular/core';
import { isOn } from '../../core/is-on';
import { Places } from '../../core/navigation/places';
import { ChinaDataService } from '../../core/session/china-data.service';
import { Guest } from '../../core/user/guest';
import { Gem } from '../../ui/gem';
import { Point } from '../../ui/point';
import { SuccessView } from './success-view';

/**
 * Takes the leading whole number: '120.9' gives 120. Missing, empty or unreadable text gives 0
 * instead of NaN, which the view then treats as nothing to show.
 */
const whole = (text?: string) => parseInt(text ?? '', 10) || 0;

/** Shows what the notice of a top-up has said. China edition. */
@Component({
  selector: 'app-china-topup-success',
  imports: [DecimalPipe, Gem, Point, SuccessView],
  template: `
    <app-success-view
      [gems]="kgem()"
      [bonus]="kgem_bonus()"
      [base]="kgem_base()"
      [picture]="kgem_picture()"
      (done)="places.back()"
    >
      <p class="figures">
        <span class="purse"><ui-gem />{{ gems() | number: '1.0-0' }}</span>
        @if (showsPoints()) {
          <span class="purse"><ui-point coin="hpoint" />{{ points() | number: '1.0-0' }}</span>
        }
      </p>
    </app-success-view>
  `,
  styles: `
    p {
      display: flex;
      gap: 10px;
    }
  `,
})
export class ChinaTopupSuccessPage {
  private readonly country = inject(Guest).country;
  private readonly store = inject(ChinaDataService);
  protected readonly places = inject(Places);
  /**
   * The guest's whole balance, not to be mixed up with kgem, the amount of this top-up.
   */
  protected readonly gems = this.store.kgemBalance.signal;
  protected readonly points = this.store.hpointBalance.signal;
  protected readonly showsPoints = computed(() => isOn(this.country().showHonorPoint));

  /**
   * The names of these four inputs are the ones the notice's values must arrive under; renaming
   * one leaves it at its default.
   */
  readonly kgem = input(0, { transform: whole });
  readonly kgem_base = input(0, { transform: whole });
  readonly kgem_bonus = input(0, { transform: whole });
  readonly kgem_picture = input<string>();
}
