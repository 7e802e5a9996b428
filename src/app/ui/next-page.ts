import { Component, DestroyRef, ElementRef, effect, inject, input } from '@angular/core';
import { Pages } from '../core/http/pages';
import { Placeholder } from './placeholder';

/** The end of a list that comes page by page: it asks for the next one as the guest comes near. */
@Component({
  selector: 'ui-next-page',
  imports: [Placeholder],
  template: `
    @if (!pages().items().length || pages().state() !== 'there') {
      <ui-placeholder
        [state]="pages().state()"
        [rows]="pages().items().length ? 1 : 5"
        [nothing]="nothing()"
        (again)="pages().more()"
      />
    }
  `,
  styles: `
    :host {
      display: block;
      min-height: 1px;
    }
  `,
})
export class NextPage {
  readonly pages = input.required<Pages<unknown>>();
  readonly nothing = input('ui.Nothing here yet');

  constructor() {
    const end = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    const observer = new IntersectionObserver(
      (seen) => {
        // A page that has failed is asked for by its button.
        if (this.pages().state() === 'there' && seen.at(-1)!.isIntersecting) this.pages().more();
      },
      { rootMargin: '400px' },
    );
    inject(DestroyRef).onDestroy(() => observer.disconnect());
    // Observed anew with each page: whether the end is still near shows once the new rows are drawn.
    effect(() => {
      const { items, state } = this.pages();
      if (!items() || state() !== 'there') return;
      observer.disconnect();
      observer.observe(end);
    });
  }
}
