import { Component, DestroyRef, ElementRef, effect, inject, input, signal, untracked } from '@angular/core';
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

  private readonly isNear = signal(false);

  constructor() {
    const observer = new IntersectionObserver(
      (seen) => this.isNear.set(seen.some(({ isIntersecting }) => isIntersecting)),
      { rootMargin: '400px' },
    );
    observer.observe(inject<ElementRef<HTMLElement>>(ElementRef).nativeElement);
    inject(DestroyRef).onDestroy(() => observer.disconnect());
    // A page that has failed is asked for by its button.
    effect(() => {
      if (this.isNear() && this.pages().state() === 'there') untracked(() => this.pages().more());
    });
  }
}
