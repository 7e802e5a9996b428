import { Component, computed, inject, input } from '@angular/core';
import { FormField } from '@angular/forms/signals';
import { translate } from '@ngx-translate/core';
import { Form } from './form';

/** What the rules of forms say, for those without a `message` of their own. */
const words: Record<string, string> = {
  required: 'ui.Missing',
  email: 'register.Incorrect Email Format',
  parse: 'ui.Not a number',
  min: 'ui.At least',
  max: 'ui.At most',
  minLength: 'ui.Too short',
  maxLength: 'ui.Too long',
};

/** The line under a field that says what is wrong with it. */
@Component({
  selector: 'ui-fault',
  template: '{{ text() }}',
  styles: `
    :host {
      display: block;
      font-size: var(--size-small);
      color: var(--wrong);
    }
    :host(:not(:empty)) {
      margin-top: 6px;
    }
  `,
  host: { 'aria-live': 'polite' },
})
export class Fault {
  private readonly form = inject(Form, { optional: true });
  /** The field that the surrounding control is bound to. */
  private readonly surrounding = inject(FormField, { optional: true });

  readonly field = input<FormField<unknown>>();
  readonly label = input('');
  /** For a field outside such a form, in the guest's language. */
  readonly error = input('');

  private readonly fault = computed(() => {
    const field = this.form?.tried() ? (this.field() ?? this.surrounding) : undefined;
    return field?.errors()[0];
  });
  private readonly said = translate(
    () => this.fault()?.message ?? words[this.fault()?.kind ?? ''] ?? words['required'],
    () => ({ ...this.fault(), label: this.label() }),
  );
  protected readonly text = computed(() => this.error() || (this.fault() ? this.said() : ''));
}
