import { Component, ElementRef, afterNextRender, computed, contentChild, inject, input } from '@angular/core';
import { FormField } from '@angular/forms/signals';
import { Fault } from './fault';

let made = 0;

/**
 * Frames one input, select or text area with its label and what is wrong with it. The input is the caller's, so it
 * keeps its own type, keyboard and bindings, `[formField]` first of all; buttons beside it go into the same frame.
 */
@Component({
  selector: 'ui-field',
  imports: [Fault],
  template: `
    <label class="label" [for]="id">
      {{ label() }}
      @if (longest(); as longest) {
        <span class="count figures" aria-hidden="true">{{ length() }} / {{ longest }}</span>
      }
    </label>
    <div class="frame"><ng-content /></div>
    <ui-fault [label]="label()" [error]="error()" [field]="field()" />
  `,
  styles: `
    :host {
      display: block;
    }
    .frame {
      display: flex;
      align-items: center;
      min-height: 54px;
      border: 1px solid var(--frame);
      border-radius: var(--corner-s);
      background: var(--card);
      transition: border-color var(--quick);
    }
    .frame:focus-within {
      border-color: var(--accent);
    }
    :host:has(ui-fault:not(:empty)) .frame {
      border-color: var(--wrong);
    }
    /* The count has its place above the frame even where no label stands beside it. */
    label {
      display: flow-root;
    }
    .count {
      float: right;
      font-weight: 400;
      color: var(--text-3);
    }
  `,
})
export class Field {
  readonly label = input('');
  readonly error = input('');

  protected readonly id = `field-${++made}`;
  protected readonly field = contentChild<FormField<unknown>>(FormField);
  protected readonly longest = computed(() => this.field()?.state().maxLength?.());
  protected readonly length = computed(() => String(this.field()?.state().value() ?? '').length);

  constructor() {
    const host: HTMLElement = inject(ElementRef).nativeElement;
    // The label names the input alone, not the buttons beside it.
    afterNextRender(() => {
      const control = host.querySelector('input, select, textarea') ?? host.querySelector('.frame button');
      if (control) control.id = this.id;
    });
  }
}
