import {
  Component,
  DestroyRef,
  ElementRef,
  afterNextRender,
  afterRenderEffect,
  inject,
  input,
  linkedSignal,
  untracked,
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
  protected readonly current = linkedSignal<Section[], string | undefined>({
    source: this.sections,
    computation: (sections, former) =>
      (sections.find(({ id }) => id === former?.value) ?? sections.at(0))?.id,
  });

  private readonly destroyRef = inject(DestroyRef);
  private readonly host: HTMLElement = inject(ElementRef).nativeElement;
  private scroller?: HTMLElement;
  private isTapped = false;
  private resting?: ReturnType<typeof setTimeout>;

  constructor() {
    afterNextRender(() => void this.watch());
    afterRenderEffect(() => {
      this.sections();
      untracked(() => this.look());
    });
  }

  protected show(id: string): void {
    const section = this.elements().find(({ dataset }) => dataset['section'] === id);
    section?.scrollIntoView({ behavior: 'smooth', block: 'start' });
    this.light(id);
    this.isTapped = true;
    this.restSections();
  }

  /** The next tap may be meant for another chip, where a section has come to lie. */
  private restSections(): void {
    clearTimeout(this.resting);
    const sections = this.elements();
    for (const { style } of sections) style.pointerEvents = 'none';
    this.resting = setTimeout(() => {
      this.resting = undefined;
      for (const { style } of sections) style.pointerEvents = '';
      // The guest may have scrolled on meanwhile.
      this.look();
    }, arrivalMs);
  }

  private async watch(): Promise<void> {
    const scroller = await this.host.closest('ion-content')?.getScrollElement?.();
    if (!scroller || this.destroyRef.destroyed) return;
    this.scroller = scroller;
    const look = () => this.look();
    scroller.addEventListener('scroll', look, { passive: true });
    this.destroyRef.onDestroy(() => scroller.removeEventListener('scroll', look));
    look();
  }

  /** The first section that reaches below a line just under the chips is being looked at. */
  private look(): void {
    if (!this.scroller || this.resting) return;
    const { clientHeight, scrollHeight, scrollTop } = this.scroller;
    // The page can end before the section that was tapped comes up to there.
    if (this.isTapped && scrollTop + clientHeight >= scrollHeight - 1) return;
    this.isTapped = false;
    const line = this.scroller.getBoundingClientRect().top + this.host.offsetHeight + 14;
    const seen = this.elements().find((section) => section.getBoundingClientRect().bottom > line);
    const id = seen?.dataset['section'];
    if (id && id !== this.current()) this.light(id);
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
