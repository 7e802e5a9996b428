/*
 * Draws each choice as a label with a transparent radio input spread over it, so that the browser
 * handles arrow keys, focus and exclusion. `value` decides which radio is checked, and a change
 * writes the choice back into it. Each instance takes its own group name from a counter shared by
 * the module, since radios of one name would exclude each other across fields.
 */
import { Component, input, model } from '@angular/core';
import { Fault } from './fault';
import { Choice } from './segment';

/** One of many choices, each as wide as its words. */
@Component({
  selector: 'ui-chip-field',
  imports: [Fault],
  template: `
    <fieldset [disabled]="disabled()">
      <legend class="label">{{ label() }}</legend>
      @for (choice of choices(); track choice.value) {
        <label>
          <input
            type="radio"
            [name]="name"
            [checked]="choice.value === value()"
            (change)="value.set(choice.value)"
          />
          {{ choice.label }}
        </label>
      }
    </fieldset>
    <ui-fault [label]="label()" />
  `,
  styles: `
    :host {
      display: block;
    }
    fieldset {
      display: flex;
      flex-wrap: wrap;
      gap: 10px;
      min-width: 0;
      margin: 0;
      padding: 0;
      border: 0;
    }
    legend {
      padding: 0;
    }
    label {
      position: relative;
      display: flex;
      align-items: center;
      min-height: 48px;
      padding: 8px 16px;
      border: 1px solid var(--line);
      border-radius: 24px;
      font-weight: 600;
      color: var(--text-2);
      transition:
        color var(--quick),
        background var(--quick);
    }
    label:has(:checked) {
      border-color: var(--accent);
      background: color-mix(in srgb, var(--accent) 16%, transparent);
      color: var(--text);
    }
    label:has(:focus-visible) {
      outline: 2px solid var(--accent);
      outline-offset: 2px;
    }
    input {
      position: absolute;
      inset: 0;
      opacity: 0;
    }
  `,
})
export class ChipField {
  /**
   * Empty checks no chip, unless one of the choices has an empty value itself.
   */
  readonly value = model('');
  /**
   * Their values have to differ, since each serves as the key of its chip and as the test for
   * being chosen.
   */
  readonly choices = input.required<readonly Choice[]>();
  readonly label = input('');
  /**
   * Goes to the fieldset, which disables its radios together.
   */
  readonly disabled = input(false);

  /** What makes the choices exclude each other. */
  protected readonly name = `chips-${++fields}`;
}

/**
 * Counted up before use, so the first field is "chips-1" and the next "chips-2".
 */
let fields = 0;
