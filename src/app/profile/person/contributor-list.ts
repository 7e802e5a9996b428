import { DecimalPipe } from '@angular/common';
import { Component, inject, input } from '@angular/core';
import { Places } from '../../core/navigation/places';
import { Picture } from '../../ui/picture';
import { Contributor } from './person';

/** Who has given the most, in the order of the sums. The first three wear medals. */
@Component({
  selector: 'app-contributor-list',
  imports: [DecimalPipe, Picture],
  template: `
    <ol>
      @for (one of contributors(); track $index) {
        <li>
          <span class="place figures" [class.medal]="$index < 3">{{
            $index < 3 ? $index + 1 : '#' + ($index + 1)
          }}</span>
          <button
            type="button"
            [disabled]="!one.receiveruid"
            (click)="places.open('chat-profile', { uid: one.receiveruid })"
          >
            <ui-picture [src]="one.picture" [name]="one.name" />
            <strong class="one-line">{{ one.name }}</strong>
          </button>
          <span class="figures">{{ one.total | number: '1.0-3' }}</span>
        </li>
      }
    </ol>
  `,
  styles: `
    ol {
      margin: 0;
      padding: 0;
      list-style: none;
    }
    li {
      display: flex;
      align-items: center;
      gap: 12px;
      min-height: var(--row);
    }
    .place {
      flex: none;
      display: grid;
      place-items: center;
      min-width: 30px;
      height: 30px;
      font-weight: 700;
      color: var(--text-2);
    }
    .medal {
      border-radius: 50%;
      background: #d9a441;
      color: var(--room);
    }
    li:nth-child(1) .medal {
      background: var(--kpoint);
    }
    li:nth-child(2) .medal {
      background: #c7ccd8;
    }
    button {
      flex: 1;
      display: flex;
      align-items: center;
      gap: 12px;
      min-width: 0;
      min-height: var(--row);
      text-align: start;
    }
    button:disabled {
      color: inherit;
    }
    strong {
      min-width: 0;
    }
  `,
})
export class ContributorList {
  protected readonly places = inject(Places);
  readonly contributors = input.required<readonly Contributor[]>();
}
