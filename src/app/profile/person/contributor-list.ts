/*
 * Numbers the contributors by their position and opens the profile of the one tapped. It does not
 * sort, so the order must be right when the list comes in. A row without `receiveruid` is
 * disabled, as it has no profile to lead to.
 */
import { DecimalPipe } from '@angular/common';
import { Component, inject, input } from '@angular/core';
import { Places } from '../../core/navigation/places';
import { RankedRow } from '../../ui/ranked-row';
import { Contributor } from './person';

/** Who has given the most, in the order of the sums. */
@Component({
  selector: 'app-contributor-list',
  imports: [DecimalPipe, RankedRow],
  template: `
    <ol>
      @for (one of contributors(); track $index) {
        <li>
          <button
            type="button"
            [disabled]="!one.receiveruid"
            (click)="places.open('chat-profile', { uid: one.receiveruid })"
          >
            <ui-ranked-row
              [place]="$index < 3 ? $index + 1 : '#' + ($index + 1)"
              [name]="one.name"
              [picture]="one.picture"
              >{{ one.total | number: '1.0-3' }}</ui-ranked-row
            >
          </button>
        </li>
      }
    </ol>
  `,
  styles: `
    button {
      display: block;
      width: 100%;
    }
    button:disabled {
      color: inherit;
    }
  `,
})
export class ContributorList {
  protected readonly places = inject(Places);
  /**
   * The first three places are plain numbers and the later ones text: index 2 gives 3, index 3
   * gives "#4".
   */
  readonly contributors = input.required<readonly Contributor[]>();
}
