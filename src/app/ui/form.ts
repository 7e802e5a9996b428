import { Directive, computed, inject, input, signal } from '@angular/core';
import { FieldTree, TreeValidationResult, submit } from '@angular/forms/signals';

/**
 * A form that the guest fills in and sends: `<form [uiForm]="fields" [send]="save">`, with a `<button uiSubmit>`.
 * What is wrong shows under its field once they have tried to send it, and goes as it is mended. While it is being
 * sent the button rests; whatever becomes of it, all stays as it was typed.
 */
@Directive({
  selector: 'form[uiForm]',
  host: { novalidate: '', '[class.half-filled]': 'fields()().dirty()', '(submit)': 'submit($event)' },
})
export class Form {
  readonly fields = input.required<FieldTree<unknown>>({ alias: 'uiForm' });
  /**
   * Resolves with the answer, and does not wait for what the guest has to read. What it hands back is wrong with a
   * field until that is changed.
   */
  readonly send = input.required<() => Promise<TreeValidationResult>>();

  readonly sending = computed(() => this.fields()().submitting());
  readonly tried = signal(false);

  protected submit(event: Event): void {
    event.preventDefault();
    this.tried.set(true);
    void submit(this.fields(), { action: this.send(), onInvalid: (fields) => goToFault(fields) });
  }
}

/** Sends the form that it stands in. It rests meanwhile, and as long as the page is `busy` with something else. */
@Directive({
  selector: 'button[uiSubmit]',
  host: { type: 'submit', '[disabled]': 'rests()', '[attr.aria-busy]': 'rests()' },
})
export class Submit {
  private readonly form = inject(Form);
  readonly busy = input(false);
  protected readonly rests = computed(() => this.form.sending() || this.busy());
}

/** Takes the guest to the first field that needs them; a control of several parts is entered by its first. */
function goToFault(fields: FieldTree<unknown>): void {
  const [fault] = fields().errorSummary();
  const element = fault?.fieldTree().formFieldBindings()[0]?.element;
  const parts = 'input, select, textarea, button';
  const part = element?.matches(parts) ? element : element?.querySelector<HTMLElement>(parts);
  part?.focus();
}
