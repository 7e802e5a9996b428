/*
 * Shows a person's picture, name and email above a QR code made from `text`. The code is drawn
 * asynchronously: a change of `text` runs through `loading`, and the image appears once there is a
 * value. Until then the white square keeps its place, because its size comes from the styles and
 * not from the image.
 */
import { Component, computed, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { defer } from 'rxjs';
import { loading } from '../../core/http/loading';
import { qrPicture } from '../../device/qr-picture';
import { Picture } from '../../ui/picture';

/**
 * Each field may be absent: a missing or empty name is shown as '-', and a missing or empty email
 * leaves out its line.
 */
export interface CodeHolder {
  name?: string;
  picture?: string;
  email?: string;
}

/** Somebody's QR code under their picture and name. What is projected stands below it. */
@Component({
  selector: 'app-code-card',
  imports: [Picture, TranslatePipe],
  template: `
    <ui-picture [src]="holder().picture" [name]="holder().name" />
    <h2 class="two-lines">{{ holder().name || '-' }}</h2>
    @if (holder().email; as email) {
      <p class="second">{{ email }}</p>
    }
    <div class="code">
      @if (picture.value(); as code) {
        <img [src]="code" [alt]="'qrcode.My QR Code' | translate" />
      }
    </div>
    <ng-content />
  `,
  styles: `
    :host {
      --size: 84px;
      display: grid;
      justify-items: center;
      gap: 10px;
      width: min(100%, 360px);
      margin: 54px auto 0;
      padding: 0 24px 24px;
      border-radius: var(--corner-l);
      background: radial-gradient(120% 60% at 50% 0, #55173f88, transparent), var(--card);
      text-align: center;
      text-wrap: balance;
    }
    ui-picture {
      margin-top: -42px;
      box-shadow: 0 0 0 4px var(--room);
    }
    h2 {
      text-transform: uppercase;
    }
    p {
      max-width: 100%;
      overflow-wrap: anywhere;
    }
    .code {
      width: min(256px, 72vw);
      aspect-ratio: 1;
      margin-block: 8px;
      padding: 5px;
      border-radius: var(--corner-m);
      background: #fff;
    }
    img {
      width: 100%;
      border-radius: 13px;
    }
  `,
})
export class CodeCard {
  readonly holder = input.required<CodeHolder>();
  /** What the code says; none is drawn without it. */
  readonly text = input<string>();
  /**
   * An empty text is turned into undefined, so that '' and a missing input are treated alike and
   * no code is made of nothing. `defer` puts off the drawing until somebody subscribes, and a
   * subscription made anew draws again.
   */
  protected readonly picture = loading(
    (text: string) => defer(() => qrPicture(text)),
    computed(() => this.text() || undefined),
  );
}
