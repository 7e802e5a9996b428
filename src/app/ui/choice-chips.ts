import { Component, input, model } from '@angular/core';
import { Choice } from './segment';

/** One of many choices, side by side, or all of them. */
@Component({
  selector: 'ui-choice-chips',
  template: `
    @if (all()) {
      <button type="button" [attr.aria-pressed]="!value()" (click)="value.set('')">{{ all() }}</button>
    }
    @for (choice of choices(); track choice.value) {
      <button type="button" [attr.aria-pressed]="choice.value === value()" (click)="value.set(choice.value)">
        {{ choice.label }}
      </button>
    }
  `,
  styleUrl: './chips.css',
})
export class ChoiceChips {
  readonly choices = input.required<Choice[]>();
  /** What "all" is called, where they can be seen together. */
  readonly all = input('');
  /** Empty for all. */
  readonly value = model('');
}
