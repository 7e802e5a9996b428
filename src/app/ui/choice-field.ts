import { Component, input, model } from '@angular/core';
import { Fault } from './fault';
import { Choice, Segment } from './segment';

/** One of a few choices that stand side by side, with its label and what is wrong with it. */
@Component({
  selector: 'ui-choice-field',
  imports: [Fault, Segment],
  template: `
    <span class="label" aria-hidden="true">{{ label() }}</span>
    <ui-segment [label]="label()" [choices]="choices()" [disabled]="disabled()" [(value)]="value" />
    <ui-fault [label]="label()" />
  `,
  styles: `
    :host {
      display: block;
    }
  `,
})
export class ChoiceField {
  readonly value = model('');
  readonly choices = input.required<Choice[]>();
  readonly label = input('');
  readonly disabled = input(false);
}
