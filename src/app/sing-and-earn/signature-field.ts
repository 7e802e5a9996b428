/*
 * Lets the guest draw on a canvas and hands the drawing to the parent as a data URL. The pad is
 * made once the canvas is on the page, shows a picture the value already holds, and from then on
 * writes the value at the end of each stroke. Value and canvas are separate, so clear empties
 * both.
 */
import {
  Component,
  DestroyRef,
  ElementRef,
  afterNextRender,
  inject,
  input,
  model,
  viewChild,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import SignaturePad from 'signature_pad';
import { Fault } from '../ui/fault';

const looks = {
  dark: { penColor: '#ffffff', backgroundColor: '#1E1B50' },
  paper: { penColor: '#000000', backgroundColor: 'rgba(0,0,0,0)' },
};

/** What the guest signs with a finger. The value is the picture; empty without a stroke. */
@Component({
  selector: 'app-signature-field',
  imports: [Fault, TranslatePipe],
  template: `
    <canvas
      #canvas
      [class]="look()"
      role="img"
      [attr.aria-label]="'apply-form2.Signature' | translate"
    ></canvas>
    @if (value()) {
      <button type="button" class="quiet small" (click)="clear()">
        {{ 'apply-form.clear' | translate }}
      </button>
    } @else {
      <span class="small-text">{{ 'apply-form.Sign here' | translate }}</span>
    }
    <ui-fault [label]="'apply-form2.Signature' | translate" />
  `,
  styles: `
    :host {
      position: relative;
      display: block;
    }
    canvas {
      display: block;
      width: 100%;
      height: 200px;
      border-radius: var(--corner-m);
      touch-action: none;
    }
    .dark {
      background: #1e1b50;
    }
    .paper {
      background: #fff;
    }
    span {
      position: absolute;
      inset: 160px 12px auto;
      text-align: center;
      color: #8f84a8;
      pointer-events: none;
    }
    .paper + span {
      color: #6b6280;
    }
    button {
      position: absolute;
      top: 8px;
      right: 8px;
    }
  `,
})
export class SignatureField {
  readonly value = model('');
  readonly look = input<keyof typeof looks>('dark');
  private readonly canvas = viewChild.required<ElementRef<HTMLCanvasElement>>('canvas');
  private pad?: SignaturePad;

  constructor() {
    afterNextRender(() => {
      const canvas = this.canvas().nativeElement;
      // An unsized canvas is 300 by 150 and would be stretched by the styles, putting strokes away
      // from the finger. Setting the size also wipes the canvas, so it comes before the pad paints
      // its background.
      canvas.width = canvas.offsetWidth;
      canvas.height = canvas.offsetHeight;
      // The look is read once here; changing it later alters the styles but not the pen.
      this.pad = new SignaturePad(canvas, { minWidth: 5, maxWidth: 5, ...looks[this.look()] });
      // The guest comes back to what they have signed.
      if (this.value()) void this.pad.fromDataURL(this.value());
      this.pad.addEventListener('endStroke', () => this.value.set(this.pad!.toDataURL()));
    });
    inject(DestroyRef).onDestroy(() => this.pad?.off());
  }

  clear(): void {
    this.pad?.clear();
    // Clearing the pad fires no endStroke, so the value has to be emptied by hand.
    this.value.set('');
  }
}
