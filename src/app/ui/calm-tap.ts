import { DestroyRef, Directive, ElementRef, inject, input, output } from '@angular/core';

/** A burst of taps acts once, when the taps have paused. The button shows at once that it has heard. */
@Directive({
  selector: 'button[calmTap]',
  host: { '(click)': 'heard()' },
})
export class CalmTap {
  readonly pause = input(500);
  readonly calmTap = output();

  private readonly button = inject<ElementRef<HTMLButtonElement>>(ElementRef).nativeElement;
  private timer?: ReturnType<typeof setTimeout>;

  constructor() {
    inject(DestroyRef).onDestroy(() => clearTimeout(this.timer));
  }

  protected heard(): void {
    clearTimeout(this.timer);
    this.button.classList.add('heard');
    this.timer = setTimeout(() => {
      this.button.classList.remove('heard');
      this.calmTap.emit();
    }, this.pause());
  }
}
