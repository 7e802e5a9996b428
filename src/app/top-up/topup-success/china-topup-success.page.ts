import { Component, inject, input } from '@angular/core';
import { Places } from '../../core/navigation/places';
import { SuccessView } from './success-view';

const whole = (text?: string) => parseInt(text ?? '', 10) || 0;

/** Shows what the notice of a top-up has said. China edition. */
@Component({
  selector: 'app-china-topup-success',
  imports: [SuccessView],
  template: `
    <app-success-view
      [gems]="kgem()"
      [bonus]="kgem_bonus()"
      [of]="kgem()"
      [picture]="kgem_picture()"
      (done)="places.back()"
    />
  `,
})
export class ChinaTopupSuccessPage {
  protected readonly places = inject(Places);

  readonly kgem = input(0, { transform: whole });
  readonly kgem_bonus = input(0, { transform: whole });
  readonly kgem_picture = input<string>();
}
