/*
 * Shows one opening line drawn at random and swaps it for a fresh draw on request. The send button
 * closes the sheet with the line on show, while cancel closes it without a value, so the opener
 * can tell the two apart.
 */
import { Component, inject, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { injectClose } from '../../core/overlays/sheets';
import { Starters } from './starters';

/** Offers one opening line after the other; closes with the one to send. */
@Component({
  selector: 'app-starter-sheet',
  imports: [TranslatePipe],
  template: `
    <div class="sheet">
      <h2>{{ 'chat-detail2.conversations' | translate }}</h2>
      <p>{{ line() }}</p>
      <button type="button" class="spot" (click)="close(line())">
        {{ 'chat-detail2.send' | translate }}
      </button>
      <button type="button" class="quiet" (click)="line.set(starters.draw())">
        {{ 'chat-detail2.refresh' | translate }}
      </button>
      <button type="button" class="link" (click)="close()">{{ 'chat-detail2.cancel' | translate }}</button>
    </div>
  `,
  styles: `
    p {
      display: grid;
      place-items: center;
      min-height: 5.5rem;
      font-size: 1.1875rem;
      text-align: center;
      text-wrap: balance;
    }
  `,
})
export class StarterSheet {
  protected readonly starters = inject(Starters);
  /**
   * Field initialisers run from top to bottom, so starters has to stand above. Draws are
   * independent: a new one may bring the same line again.
   */
  protected readonly line = signal(this.starters.draw());
  readonly close = injectClose<string>();
}
