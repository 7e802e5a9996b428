/*
 * Keeps a native checkbox in the page but makes it transparent, and draws a box beside it, so that
 * keyboard, focus and clicks on the words still come from the browser. `value` sets `checked`, and
 * the change event writes `value` again, which reaches a parent that binds it two ways. The styles
 * find the box as the sibling right after the input, so those two must keep their order.
 */
import { Component, input, model } from '@angular/core';

/** A tick box with its words; the words are the caller's and may hold links. */
@Component({
  selector: 'ui-check',
  template: `
    <label>
      <input
        type="checkbox"
        [checked]="value()"
        [disabled]="disabled()"
        (change)="value.set($any($event.target).checked)"
      />
      <span class="box" aria-hidden="true"></span>
      <span><ng-content /></span>
    </label>
  `,
  styles: `
    label {
      display: inline-flex;
      align-items: center;
      gap: 12px;
      min-height: var(--touch);
      font-size: 0.9375rem;
      color: var(--text-2);
      cursor: pointer;
    }
    input {
      position: absolute;
      opacity: 0;
    }
    .box {
      flex: none;
      width: 24px;
      height: 24px;
      border: 2px solid var(--text-3);
      border-radius: 8px;
      transition:
        background var(--quick),
        border-color var(--quick);
    }
    :checked + .box {
      border-color: var(--spot-from);
      background: var(--spot-from)
        url("data:image/svg+xml,%3Csvg xmlns='http://www.w3.org/2000/svg' viewBox='0 0 20 20' fill='none' stroke='white' stroke-width='3' stroke-linecap='round' stroke-linejoin='round'%3E%3Cpath d='M5 10.5l3.5 3.5L15 7'/%3E%3C/svg%3E")
        center / 20px no-repeat;
    }
    :focus-visible + .box {
      outline: 2px solid var(--accent);
      outline-offset: 2px;
    }
    :disabled ~ * {
      opacity: 0.45;
    }
  `,
})
export class Check {
  readonly value = model(false);
  /**
   * A disabled input fires no change, so `value` then moves only when the parent sets it.
   */
  readonly disabled = input(false);
}
