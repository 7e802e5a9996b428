import { Component, computed, input, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { interval, take } from 'rxjs';
import { injectClose } from '../../core/overlays/sheets';
import { AdItem } from '../../core/records/ads';
import { Check } from '../../ui/check';
import { isResting, setResting } from './shop-ad';

const seconds = 30;

/** An advertisement that closes by itself. */
@Component({
  selector: 'app-ad-sheet',
  imports: [Check, TranslatePipe],
  template: `
    <div class="sheet">
      <header>
        <span class="figures second" role="timer">{{ left() > 1 ? left() + 's' : '' }}</span>
        <button type="button" class="link" (click)="skip()">{{ 'ads.skip' | translate }}</button>
      </header>
      <img [src]="ad().url" alt="" />
      <ui-check [(value)]="rests">{{ "ads.Don't show anymore" | translate }}</ui-check>
    </div>
  `,
  styles: `
    header {
      display: flex;
      align-items: center;
      justify-content: space-between;
    }
    img {
      max-height: 62vh;
      border-radius: var(--corner-m);
      object-fit: contain;
    }
  `,
})
export class AdSheet {
  readonly ad = input.required<AdItem>();
  readonly close = injectClose();

  private readonly passed = signal(0);
  protected readonly left = computed(() => seconds - this.passed());
  protected readonly rests = signal(isResting());

  constructor() {
    interval(1000)
      .pipe(take(seconds), takeUntilDestroyed())
      .subscribe({
        next: (second) => this.passed.set(second + 1),
        complete: () => void this.close(),
      });
  }

  protected skip(): void {
    setResting(this.rests());
    void this.close();
  }
}
