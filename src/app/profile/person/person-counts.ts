/*
 * Shows four counts as buttons and reports a tap by the kind of count. Fans and following are
 * written out in full, while the two gift sums go through `short`. A count that is undefined
 * becomes a dash, so unknown can be told from 0.
 */
import { DecimalPipe } from '@angular/common';
import { Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { shortNumber } from '../../core/texts/figures';
import { CountKind, Counts } from './person';

/** Fans, followed people and gifts. Where they lead somewhere, `open` tells which was tapped. */
@Component({
  selector: 'app-person-counts',
  imports: [DecimalPipe, TranslatePipe],
  template: `
    <button type="button" [disabled]="!leads()" (click)="open.emit('fan')">
      <strong class="figures">{{ (counts().fans | number) ?? '–' }}</strong>
      <span>{{ 'chat-profile.Fans' | translate }}</span>
    </button>
    <button type="button" [disabled]="!leads()" (click)="open.emit('follow')">
      <strong class="figures">{{ (counts().following | number) ?? '–' }}</strong>
      <span>{{ 'chat-profile.Following' | translate }}</span>
    </button>
    <button type="button" [disabled]="!leads()" (click)="open.emit('con')">
      <strong class="figures">{{ short(counts().contributed) }}</strong>
      <span>{{ 'chat-profile.contribute' | translate }}</span>
    </button>
    <button type="button" [disabled]="!leads()" (click)="open.emit('gift')">
      <strong class="figures">{{ short(counts().received) }}</strong>
      <span>{{ 'chat-profile.receive' | translate }}</span>
    </button>
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: repeat(auto-fit, minmax(max(25%, 4.3rem), 1fr));
    }
    button {
      display: grid;
      justify-items: center;
      align-content: start;
      min-height: var(--row);
      padding: 8px 2px;
    }
    button:disabled {
      color: inherit;
    }
    strong {
      font: 700 1.125rem var(--heading);
    }
    span {
      max-width: 100%;
      overflow: hidden;
      text-overflow: ellipsis;
      font-size: var(--size-small);
      line-height: 1.25;
      text-align: center;
      text-wrap: balance;
      color: var(--text-2);
    }
  `,
})
export class PersonCounts {
  /**
   * The `number` pipe gives null for undefined, which the template turns into the dash; 0 stays
   * "0".
   */
  readonly counts = input.required<Counts>();
  /**
   * Unless the parent sets this, the buttons are disabled and `open` emits nothing; the styles
   * keep their text in its usual colour.
   */
  readonly leads = input(false);
  readonly open = output<CountKind>();

  /**
   * Cuts the fraction off before shortening, so 1234.9 goes on as 1234 and is not rounded up.
   */
  protected short(sum?: number): string {
    return sum === undefined ? '–' : shortNumber(Math.trunc(sum), 'sum');
  }
}
