/*
 * Shows clips in a row that scrolls and snaps, where the scroll position decides which clip is
 * active. A swipe and the button both just move the row; its scroll events then let `follow` set
 * `active`, and an effect on `active` restarts that film and pauses the others. `next` and
 * `follow` share `step`, one turning an index into a position and the other a position into an
 * index. On the last slide the button emits `done` instead of scrolling.
 */
import {
  Component,
  ElementRef,
  computed,
  effect,
  input,
  output,
  signal,
  viewChild,
  viewChildren,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

/** Short silent films side by side, each with its words. The one in view plays from its start. */
@Component({
  selector: 'ui-clip-slides',
  imports: [TranslatePipe],
  template: `
    @if (clips().length) {
      <div #row class="row" tabindex="0" (scroll)="follow()">
        @for (clip of clips(); track $index) {
          <figure>
            <video #film playsinline [muted]="true">
              <source [src]="clip.url" type="video/mp4" />
              <source [src]="clip.url" type="video/ogg" />
              Your browser does not support HTML video.
            </video>
            <figcaption>{{ 'tutorial.' + clip.title | translate }}</figcaption>
          </figure>
        }
      </div>
      <div class="dots" aria-hidden="true">
        @for (clip of clips(); track $index) {
          <i [class.now]="$index === active()"></i>
        }
      </div>
    }
    <button type="button" class="spot" (click)="next()">
      {{ (atEnd() ? 'tutorial.finish' : 'tutorial.next') | translate }}
    </button>
  `,
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      gap: 18px;
      min-height: 0;
    }
    .row {
      display: flex;
      flex: 1;
      gap: 10px;
      min-height: 0;
      overflow-x: auto;
      scroll-snap-type: x mandatory;
      scroll-behavior: smooth;
      scrollbar-width: none;
    }
    figure {
      display: flex;
      flex: 0 0 100%;
      flex-direction: column;
      gap: 18px;
      min-height: 0;
      margin: 0;
      scroll-snap-align: start;
      scroll-snap-stop: always;
    }
    video {
      width: 100%;
      min-height: 0;
      aspect-ratio: auto 9 / 14;
      border: 1px solid var(--line);
      border-radius: var(--corner-l);
      background: var(--card);
      object-fit: cover;
    }
    figcaption {
      min-height: 2.9em;
      font-weight: 600;
      text-align: center;
      text-wrap: balance;
    }
    .dots {
      display: flex;
      justify-content: center;
      gap: 8px;
    }
    i {
      width: 8px;
      height: 8px;
      border-radius: 4px;
      background: var(--line);
      transition: width var(--quick);
    }
    .now {
      width: 22px;
      background: var(--accent);
    }
    .spot {
      margin-top: auto;
    }
  `,
})
export class ClipSlides {
  readonly clips = input.required<{ url: string; title: string }[]>();
  /** The guest has seen the last one. */
  readonly done = output();

  /**
   * Undefined while there are no clips, as the row is not rendered then.
   */
  private readonly row = viewChild<ElementRef<HTMLElement>>('row');
  private readonly films = viewChildren<ElementRef<HTMLVideoElement>>('film');
  protected readonly active = signal(0);
  /** The first one is the last only once the guest has tried to go on. */
  private readonly hasMoved = signal(false);
  /**
   * With a single clip, 0 equals 1 - 1 from the outset, so `hasMoved` alone keeps the button at
   * "next": the first press sets it, the second emits `done`.
   */
  protected readonly atEnd = computed(() => this.hasMoved() && this.active() === this.clips().length - 1);

  constructor() {
    // Runs again when `active` changes and also when the list of films does, so films rendered
    // later get started too.
    effect(() => {
      const active = this.active();
      this.films().forEach(({ nativeElement: film }, index) => {
        film.pause();
        if (index !== active) return;
        // Puts the film back to its start, so that one seen before does not go on from where it
        // was paused.
        film.load();
        // The promise is rejected when the browser refuses to play or when a later pause or load
        // interrupts it, as quick swiping does. Neither should surface as an unhandled error.
        film.play().catch(() => undefined);
      });
    });
  }

  protected next(): void {
    if (this.atEnd()) return this.done.emit();
    const row = this.row()?.nativeElement;
    if (!row) return;
    // Set here and not left to `follow`, because a single clip has nowhere to scroll and so fires
    // no scroll event.
    this.hasMoved.set(true);
    // Leaves `active` alone; the scroll events bring it along. With a row of 360px and a gap of
    // 10px, going on from index 1 scrolls to 2 * 370 = 740px.
    row.scrollTo({ left: (this.active() + 1) * this.step(row) });
  }

  protected follow(): void {
    const row = this.row()!.nativeElement;
    // The nearer slide wins: with a step of 370px, 180px still rounds to 0 and 190px to 1.
    const active = Math.round(row.scrollLeft / this.step(row));
    // Has to come before `active` is set, or the two would be equal. Scrolling that ends on the
    // same slide does not count as moving.
    if (active !== this.active()) this.hasMoved.set(true);
    this.active.set(active);
  }

  private step(row: HTMLElement): number {
    // A slide is as wide as the row, and the gap is read from the styles, so changing it there is
    // enough.
    return row.clientWidth + parseFloat(getComputedStyle(row).columnGap);
  }
}
