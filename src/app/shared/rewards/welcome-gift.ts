/*
 * Shows the gift and hands the taking of it to a function that the opener passes in. A tap marks
 * the button as busy, awaits that function and then closes the sheet with true. If it rejects, a
 * toast appears and the sheet stays open for another try.
 */
import { DecimalPipe } from '@angular/common';
import { Component, inject, input, numberAttribute, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { oneAtATime } from '../../core/one-at-a-time';
import { Dialogs } from '../../core/overlays/dialogs';
import { injectClose } from '../../core/overlays/sheets';
import { Gem } from '../../ui/gem';

/** The gems that a new user finds on the first visit. */
@Component({
  selector: 'app-welcome-gift',
  imports: [DecimalPipe, Gem, TranslatePipe],
  template: `
    <div class="sheet">
      <ui-gem aria-hidden="true" />
      <h2>{{ 'welcome-gift.Welcome Gift' | translate }}</h2>
      <p class="second">{{ 'welcome-gift.Thank you for joining us' | translate }}</p>
      @if (gems() >= 0) {
        <strong class="figures">{{ gems() | number: '1.0-0' }} KG</strong>
      }
      <button type="button" class="spot" [attr.aria-busy]="taking()" (click)="take()">
        {{ 'welcome-gift.Claim' | translate }}
      </button>
    </div>
  `,
  styles: `
    .sheet {
      text-align: center;
    }
    ui-gem {
      align-self: center;
      font-size: 4rem;
    }
    strong {
      font: 700 1.75rem var(--heading);
      color: var(--kgem);
    }
  `,
})
export class WelcomeGift {
  readonly close = injectClose<true>();
  private readonly dialogs = inject(Dialogs);

  /**
   * Text such as "50" becomes 50, and what is no number becomes NaN. NaN >= 0 is false, so an
   * unknown amount is left out, while 0 is shown.
   */
  readonly gems = input(NaN, { transform: (gems: unknown) => numberAttribute(gems) });
  /** What takes the gift; the sheet stays until that is done. An address has none to give. */
  readonly claim = input(undefined, {
    // Text is dropped here, so that take never calls a string. Without a function, take goes
    // straight on to closing.
    transform: (claim?: (() => Promise<unknown>) | string) =>
      typeof claim === 'function' ? claim : undefined,
  });
  protected readonly taking = signal(false);

  protected readonly take = oneAtATime(async () => {
    this.taking.set(true);
    try {
      // Awaited, so that a rejection skips the closing below.
      await this.claim()?.();
      await this.close(true);
    } catch {
      this.dialogs.toast({ message: 'swal.Something Went Wrong' });
    } finally {
      // Runs after success and failure alike; otherwise the button would stay busy after an error.
      this.taking.set(false);
    }
  });
}
