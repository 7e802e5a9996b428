/*
 * Plays a slot machine show for a lucky win and then closes its own sheet. Once the view is
 * rendered, the constructor starts a single asynchronous run that goes from sound and reels to
 * confetti, counting figures and the final glow. The template follows two signals that the run
 * sets. The player for the films is loaded on demand, and a shared flag tells late callbacks and
 * the counting loops that the component is gone.
 */
import { DecimalPipe } from '@angular/common';
import {
  Component,
  DestroyRef,
  ElementRef,
  afterNextRender,
  inject,
  input,
  signal,
  viewChild,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { AnimationItem } from 'lottie-web';
import { injectClose } from '../../core/overlays/sheets';
import { feelPrize } from '../../shared/gifts/gift-sender';
import { Gem } from '../../ui/gem';
import { countUp } from './count-up';

const pause = (ms: number) => new Promise<void>((resolve) => setTimeout(resolve, ms));

/** A lucky gift has won gems back: the reels turn, then the sum counts up. It goes by itself. */
@Component({
  selector: 'app-jackpot',
  imports: [DecimalPipe, Gem, TranslatePipe],
  template: `
    <div #confetti class="confetti" aria-hidden="true"></div>
    <div #machine class="machine" aria-hidden="true"></div>
    <p role="status" [class.glow]="glows()">
      @if (shown() !== undefined) {
        <b>{{ 'gifts2.WIN' | translate }}</b>
        <span class="figures"><ui-gem />+{{ shown() | number: '1.0-0' }}</span>
      }
    </p>
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      align-content: center;
      justify-items: center;
      padding: 0 var(--side) 12vh;
      background: radial-gradient(90% 60% at 50% 45%, #4a1a52e6, #0b0912f5);
    }
    .machine {
      width: min(100%, 380px);
      aspect-ratio: 420 / 260;
    }
    .confetti {
      position: absolute;
      inset: 0;
      pointer-events: none;
    }
    p {
      display: grid;
      justify-items: center;
      min-height: 120px;
      font: 800 2.75rem/1.2 var(--heading);
    }
    b {
      font-size: 1.75rem;
      letter-spacing: 0.12em;
      color: var(--kpoint);
    }
    span {
      display: inline-flex;
      align-items: center;
      gap: 10px;
    }
    .glow {
      animation: glow 500ms ease-in-out infinite alternate;
    }
    @keyframes glow {
      to {
        scale: 1.08;
        text-shadow: 0 0 28px var(--kgem);
      }
    }
  `,
})
export class Jackpot {
  readonly amount = input(0);
  readonly prize = input(1);

  /**
   * While this is undefined the paragraph stays in the page without words, so the status region is
   * already there when its text arrives.
   */
  protected readonly shown = signal<number | undefined>(undefined);
  protected readonly glows = signal(false);
  private readonly machine = viewChild.required<ElementRef<HTMLElement>>('machine');
  private readonly confetti = viewChild.required<ElementRef<HTMLElement>>('confetti');

  private readonly close = injectClose();
  private readonly films: AnimationItem[] = [];
  private isOver = false;

  constructor() {
    inject(DestroyRef).onDestroy(() => {
      this.isOver = true;
      this.films.forEach((film) => film.destroy());
    });
    // The run reads both required view children, which exist only after rendering. The sheet
    // closes even if a step fails.
    afterNextRender(() => void this.play().finally(() => this.close()));
  }

  /**
   * With reduced motion the whole block is skipped, and the full amount shows at once. For the
   * confetti, the prize is rounded down and held between 1 and 3: 2.7 picks the second film, 7 the
   * third.
   */
  private async play(): Promise<void> {
    const moves = !matchMedia('(prefers-reduced-motion: reduce)').matches;
    if (moves) {
      void new Audio('assets/sound_fx/slot_machine.mp3').play().catch(() => undefined);
      this.film(this.machine(), 'slot_machine');
      await pause(2300);
      // There are three of them, each fuller than the last.
      this.film(this.confetti(), `winning_confetti_${Math.min(Math.max(Math.floor(this.prize()), 1), 3)}`);
      await this.count();
    }
    this.shown.set(this.amount());
    this.glows.set(true);
    await feelPrize(this.prize());
    await pause(1500);
  }

  private async count(): Promise<void> {
    for (let turn = 0; turn < 4 && !this.isOver; turn++) {
      // For an amount of 50 this gives whole numbers from 1 to 50.
      this.shown.set(1 + Math.floor(Math.random() * this.amount()));
      await pause(50);
    }
    for (const count of countUp(this.amount(), this.prize())) {
      if (this.isOver) return;
      this.shown.set(count);
      // About 33 ms for each figure, so some thirty a second.
      await pause(1000 / 30);
    }
  }

  private film({ nativeElement: container }: ElementRef<HTMLElement>, name: string): void {
    import('lottie-web/build/player/lottie_light')
      .then(({ default: player }) => {
        // The player may arrive after the component has been destroyed. A film started then would
        // miss the clean-up in the constructor.
        if (this.isOver) return;
        const path = `assets/gift/lottie/${name}.json`;
        this.films.push(player.loadAnimation({ container, renderer: 'svg', path, loop: false }));
      })
      .catch(() => console.warn('The animation player did not load.'));
  }
}
