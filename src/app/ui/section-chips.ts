import {
  Component,
  DestroyRef,
  ElementRef,
  afterRenderEffect,
  inject,
  input,
  linkedSignal,
} from '@angular/core';

/** A page that has been scrolled by itself is read anew for so long. */
const arrivalMs = 1000;

export interface Section {
  id: string;
  label: string;
}

/**
 * The sections of a long page, side by side under its head. The one that is being looked at is lit, and a tap leads to
 * it. Sections are the elements beside this one that have their id as `data-section`.
 */
@Component({
  selector: 'ui-section-chips',
  template: `
    @for (section of sections(); track section.id) {
      <button
        type="button"
        [attr.aria-current]="section.id === current() || null"
        [attr.data-chip]="section.id"
        (click)="show(section.id)"
      >
        {{ section.label }}
      </button>
    }
  `,
  styleUrl: './chips.css',
  styles: `
    :host {
      position: sticky;
      z-index: 2;
      top: 0;
      padding-block: 8px;
      background: linear-gradient(var(--room) 80%, transparent);
    }
    button {
      transition:
        background var(--quick),
        color var(--quick);
    }
  `,
})
export class SectionChips {
  readonly sections = input.required<Section[]>();
  protected readonly current = linkedSignal(() => this.sections()[0]?.id);

  private readonly host: HTMLElement = inject(ElementRef).nativeElement;
  private observer?: IntersectionObserver;
  private resting?: ReturnType<typeof setTimeout>;

  constructor() {
    afterRenderEffect(() => {
      this.sections();
      this.observe();
    });
    inject(DestroyRef).onDestroy(() => this.observer?.disconnect());
  }

  protected show(id: string): void {
    const section = this.elements().find(({ dataset }) => dataset['section'] === id);
    section?.scrollIntoView({ behavior: 'smooth', block: 'start' });
    this.restSections();
  }

  /** The next tap may be meant for another chip, where a section has come to lie. */
  private restSections(): void {
    clearTimeout(this.resting);
    const sections = this.elements();
    for (const { style } of sections) style.pointerEvents = 'none';
    this.resting = setTimeout(() => {
      for (const { style } of sections) style.pointerEvents = '';
    }, arrivalMs);
  }

  /** A section is being looked at while it crosses a line just below the chips. */
  private observe(): void {
    this.observer?.disconnect();
    const page = this.host.closest('ion-content') ?? document.body;
    const line = Math.round(page.getBoundingClientRect().top + this.host.offsetHeight + 14);
    const rootMargin = `-${line}px 0px -${Math.max(0, innerHeight - line - 1)}px 0px`;
    this.observer = new IntersectionObserver(
      (changes) => {
        const seen = changes.filter(({ isIntersecting }) => isIntersecting).at(-1);
        if (seen) this.light((seen.target as HTMLElement).dataset['section']);
      },
      { rootMargin },
    );
    for (const section of this.elements()) this.observer.observe(section);
  }

  private light(id = ''): void {
    this.current.set(id);
    const chip = this.host.querySelector<HTMLElement>(`[data-chip="${CSS.escape(id)}"]`);
    if (chip) this.host.scrollTo({ left: chip.offsetLeft - 20, behavior: 'smooth' });
  }

  private elements(): HTMLElement[] {
    return [...(this.host.parentElement?.querySelectorAll<HTMLElement>('[data-section]') ?? [])];
  }
}
