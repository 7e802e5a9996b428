import { Directive, ElementRef, inject, input } from '@angular/core';

/** Makes of what was typed what may stand there. It gets what stood there before, too. */
export type ShapeOf = (typed: string, before: string) => string;

/** Keeps a field in shape as the guest types: `<input [uiShape]="digits" [formField]="fields.phone" />`. */
@Directive({ selector: 'input[uiShape]' })
export class Shape {
  readonly shape = input.required<ShapeOf | undefined>({ alias: 'uiShape' });

  constructor() {
    const field = inject<ElementRef<HTMLInputElement>>(ElementRef).nativeElement;
    let before = '';
    field.addEventListener('beforeinput', () => (before = field.value));
    // Before the form reads it.
    const keep = () => {
      const shaped = this.shape()?.(field.value, before) ?? field.value;
      if (shaped !== field.value) field.value = shaped;
    };
    field.addEventListener('input', keep, { capture: true });
  }
}

export const digits: ShapeOf = (typed) => typed.replace(/\D/g, '');
