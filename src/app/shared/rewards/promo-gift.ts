/*
 * Plays a looping film of a gift until the guest taps, then a second one of it opening, and emits
 * `opened` when that has ended. The tap makes the template swap the canvas, which runs the render
 * effect again: the film on the old canvas is stopped and the other starts on the new. If playing
 * fails, `isMissing` puts a chest box in place of the button, and its own `opened` is passed on.
 */
import {
  Component,
  ElementRef,
  afterRenderEffect,
  output,
  signal,
  untracked,
  viewChild,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { Subscription } from 'rxjs';
import { playEffect } from '../../ui/svga-film';
import { ChestBox } from './chest-box';

/** A gift that sways until it is tapped, and then bursts open. Where the films do not load, a chest stands in. */
@Component({
  selector: 'app-promo-gift',
  imports: [ChestBox, TranslatePipe],
  template: `
    @if (isMissing()) {
      <app-chest-box [times]="[1100, 610]" (opened)="opened.emit()" />
    } @else {
      <button type="button" [class.there]="isThere()" [disabled]="isTapped()" (click)="isTapped.set(true)">
        <!-- Each film has a canvas of its own. -->
        @if (isTapped()) {
          <canvas #canvas width="300" height="300"></canvas>
        } @else {
          <canvas #canvas width="300" height="300"></canvas>
        }
        <span>{{ 'code-enter.Tap to open' | translate }}</span>
      </button>
    }
  `,
  styles: `
    button {
      display: grid;
      justify-items: center;
      width: 100%;
      font-weight: 600;
      opacity: 0;
      scale: 0.5;
      transition:
        opacity 0.8s ease-in-out,
        scale 0.8s ease-in-out;
    }
    .there {
      opacity: 1;
      scale: 1;
    }
    canvas {
      width: min(300px, 100%);
    }
    :disabled span {
      visibility: hidden;
    }
  `,
})
export class PromoGift {
  readonly opened = output();

  protected readonly isMissing = signal(false);
  protected readonly isThere = signal(false);
  protected readonly isTapped = signal(false);
  private readonly canvas = viewChild<ElementRef<HTMLCanvasElement>>('canvas');

  constructor() {
    afterRenderEffect((onCleanup) => {
      const canvas = this.canvas()?.nativeElement;
      if (!canvas) return;
      // Stands for this one run of the effect; once closed by the cleanup, it also tells
      // playEffect that the film is no longer wanted.
      const show = new Subscription();
      onCleanup(() => show.unsubscribe());
      // Read untracked, so that the new canvas, and not the tap itself, sets off the second film.
      this.play(canvas, untracked(this.isTapped), show).catch((error) => this.standIn(error));
    });
  }

  private standIn(error: unknown): void {
    console.warn('The gift did not load.', error);
    this.isMissing.set(true);
  }

  private async play(canvas: HTMLCanvasElement, opens: boolean, show: Subscription): Promise<void> {
    const address = `assets/svga/promo_gift_${opens ? 'open' : 'loop'}.svga`;
    const film = await playEffect(address, canvas, () => !show.closed, !opens);
    if (!film) return;
    // A closed Subscription runs what is added to it at once, so a film that arrives too late is
    // stopped right here.
    show.add(film.stop);
    this.isThere.set(true);
    if (!opens) return;
    await film.ended;
    this.opened.emit();
  }
}
