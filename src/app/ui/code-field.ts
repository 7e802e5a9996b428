/*
 * Lays a transparent input over drawn boxes, so that typing, pasting and filling in go to one
 * field while the eye sees single digits. Each input event runs `type`, which cleans the text,
 * stores it in `value` and emits `complete` once the code has grown to full length. The boxes are
 * derived from `value`, and a new `error` brings the focus back to the input.
 */
import {
  Component,
  ElementRef,
  afterRenderEffect,
  computed,
  input,
  model,
  output,
  viewChild,
} from '@angular/core';
import { Fault } from './fault';

/** How many digits a one-time code has. */
export const codeLength = 5;

/** A one-time code, a box for each digit, over one real input that phones fill in from the message. */
@Component({
  selector: 'ui-code-field',
  imports: [Fault],
  template: `
    <label [class.wrong]="error()">
      <span class="unseen">{{ label() }}</span>
      <input
        #field
        type="tel"
        inputmode="numeric"
        autocomplete="one-time-code"
        [value]="value()"
        [disabled]="disabled()"
        (input)="type($any($event.target))"
      />
      <span class="boxes" aria-hidden="true">
        @for (digit of digits(); track $index) {
          <span [class.next]="$index === value().length">{{ digit }}</span>
        }
      </span>
    </label>
    <ui-fault [error]="error()" />
  `,
  styles: `
    label {
      position: relative;
      display: block;
    }
    input {
      position: absolute;
      inset: 0;
      width: 100%;
      opacity: 0;
      font-size: 1rem;
    }
    .boxes {
      display: flex;
      gap: 10px;
    }
    .boxes span {
      flex: 1;
      display: grid;
      place-items: center;
      height: 60px;
      border: 1px solid var(--frame);
      border-radius: var(--corner-s);
      background: var(--card);
      font: 700 1.5rem var(--heading);
      font-variant-numeric: tabular-nums;
      transition: border-color var(--quick);
    }
    input:focus + .boxes .next {
      border-color: var(--accent);
      box-shadow: 0 0 0 3px color-mix(in srgb, var(--accent) 22%, transparent);
    }
    .wrong .boxes span {
      border-color: var(--wrong);
    }
    .wrong .boxes {
      animation: refuse 320ms ease-out;
    }
    input:disabled + .boxes {
      opacity: 0.45;
    }
    @keyframes refuse {
      25% {
        translate: -8px;
      }
      50% {
        translate: 6px;
      }
      75% {
        translate: -3px;
      }
    }
  `,
})
export class CodeField {
  readonly value = model('');
  readonly label = input('');
  readonly error = input('');
  readonly disabled = input(false);
  readonly complete = output<string>();

  /**
   * Fills up with empty texts, so the number of boxes stays the same: "12" gives "1", "2" and
   * three empty ones, and the box at index 2 is marked as next.
   */
  protected readonly digits = computed(() =>
    Array.from({ length: codeLength }, (_, i) => this.value()[i] ?? ''),
  );

  private readonly field = viewChild.required<ElementRef<HTMLInputElement>>('field');

  constructor() {
    // A refused code is typed anew.
    afterRenderEffect(() => {
      // Waits for the render because a disabled input takes no focus: a `disabled` lifted together
      // with the new error has then reached the page.
      if (this.error()) this.focus();
    });
  }

  /**
   * Parents may call it too, but only once the view exists, since a required query throws before
   * that.
   */
  focus(): void {
    this.field().nativeElement.focus();
  }

  protected type(field: HTMLInputElement): void {
    // A pasted "12 3-4567" becomes "12345".
    const code = field.value.replace(/\D/g, '').slice(0, codeLength);
    // Written back by hand, since the binding would not do it: a letter typed after "12" leaves
    // `value` at "12", and Angular sees nothing to update.
    field.value = code;
    // Compared with the old value, so it must come before `set`. Swapping a digit in a full code,
    // or typing one too many, does not emit again.
    const grew = code.length > this.value().length;
    this.value.set(code);
    if (grew && code.length === codeLength) this.complete.emit(code);
  }
}
