import { Directive, output } from '@angular/core';
import { noteMet } from '../core/overlays/stray-taps';

/** Acts on the press, and leaves the focus where it is: the keyboard under a field stays open. */
@Directive({
  selector: 'button[uiPress]',
  host: {
    '(pointerdown)': 'press($event)',
    '(mousedown)': '$event.preventDefault()',
    // A finger's click would come later, and hit what has taken the button's place.
    '(touchstart)': '$event.preventDefault()',
    '(click)': 'click()',
  },
})
export class Press {
  readonly uiPress = output();
  private wasPressed = false;

  protected press({ pointerType, currentTarget }: PointerEvent): void {
    this.wasPressed = pointerType !== 'touch';
    if (!this.wasPressed) noteMet(currentTarget as HTMLElement);
    this.uiPress.emit();
  }

  /** Screen readers and keyboards click without a press. */
  protected click(): void {
    if (!this.wasPressed) this.uiPress.emit();
    this.wasPressed = false;
  }
}
