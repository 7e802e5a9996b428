/*
 * Shows one advertisement and counts down from 30 seconds, then closes itself. The guest can skip
 * it sooner, and only skipping stores the tick for not showing it any more.
 */
import { Component, input, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { injectClose } from '../../core/overlays/sheets';
import { AdItem } from '../../core/records/ads';
import { secondsLeft } from '../../core/seconds-left';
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

  protected readonly left = signal(seconds);
  /**
   * Starts as it was last stored. When the time runs out, a changed tick is dropped.
   */
  protected readonly rests = signal(isResting());

  constructor() {
    // takeUntilDestroyed without an argument works only in an injection context, such as this
    // constructor. It ends the count when the sheet goes.
    secondsLeft(seconds)
      .pipe(takeUntilDestroyed())
      .subscribe((left) => {
        this.left.set(left);
        // Zero closes the sheet. The template stops showing the number one step earlier, at 1.
        if (!left) void this.close();
      });
  }

  protected skip(): void {
    // Stores an unticked box too, which takes back an earlier choice.
    setResting(this.rests());
    void this.close();
  }
}
