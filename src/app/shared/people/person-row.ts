/*
 * Draws one person as a button with picture, name and an optional note; a tap opens the
 * chat-profile page with their uid. Projected content stands outside the button, so a tap on it
 * does not open the profile too. Rows that follow one another get a line between them.
 */
import { Component, inject, input } from '@angular/core';
import { Places } from '../../core/navigation/places';
import { Picture } from '../../ui/picture';

/** Somebody in a list: leads to their profile. What is projected stands beside them. */
@Component({
  selector: 'app-person-row',
  imports: [Picture],
  template: `
    <button type="button" (click)="places.open('chat-profile', { uid: uid() })">
      <ui-picture [src]="picture()" [name]="name()" />
      <span>
        <strong class="one-line">{{ name() }}</strong>
        @if (note()) {
          <small class="one-line">{{ note() }}</small>
        }
      </span>
    </button>
    <ng-content />
  `,
  styles: `
    :host {
      display: flex;
      align-items: center;
      gap: 12px;
      min-height: 68px;
    }
    :host + :host {
      border-top: 1px solid var(--line);
    }
    button {
      flex: 1;
      display: flex;
      align-items: center;
      gap: 14px;
      min-width: 0;
      min-height: var(--row);
      text-align: start;
    }
    span {
      min-width: 0;
    }
    small {
      font-size: var(--size-small);
      color: var(--text-2);
    }
  `,
})
export class PersonRow {
  protected readonly places = inject(Places);
  /**
   * Required, since the tap has nowhere to lead without it; name and picture may be missing, as
   * they may in Followed.
   */
  readonly uid = input.required<string>();
  readonly name = input<string>();
  readonly picture = input<string>();
  /**
   * Empty by default, and then the template leaves out the small line altogether.
   */
  readonly note = input('');
}
