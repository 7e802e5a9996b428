/*
 * Puts a header with the app's name and a footer with an invitation and a QR code around whatever
 * content a page projects into it. All of it lies within the host element, so a page that has this
 * element drawn as a picture gets header and footer along with its own content. The code is made
 * once for each frame and arrives after the first rendering.
 */
import { Component, computed, input, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { deepLinkPrefixes } from '../../../environments/environment';
import { qrPicture } from '../../device/qr-picture';

/** What every card that leaves the app has around it: whose it is, and the code that leads to the app. */
@Component({
  selector: 'app-card-frame',
  imports: [TranslatePipe],
  template: `
    <header><img src="assets/icon/icon.svg" alt="" />KARVIO</header>
    <ng-content />
    <footer>
      <span>
        {{ invites() | translate }}
        @if (earns()) {
          <strong>SING TO EARN</strong>
        }
      </span>
      @if (code(); as code) {
        <img [src]="code" alt="" />
      }
    </footer>
  `,
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      align-items: center;
      gap: 14px;
      overflow: hidden;
      border-radius: var(--corner-l);
      background: radial-gradient(90% 42% at 50% 0, #7b2a8a, transparent), linear-gradient(#2a1245, #120a20);
      text-align: center;
    }
    header {
      display: flex;
      align-items: center;
      gap: 8px;
      margin-top: 20px;
      font: 700 1rem var(--heading);
      letter-spacing: 0.14em;
    }
    header img {
      width: 26px;
      height: 26px;
      border-radius: 7px;
    }
    footer {
      display: flex;
      align-items: center;
      justify-content: space-between;
      gap: 12px;
      align-self: stretch;
      margin-top: auto;
      padding: 12px 16px;
      background: #0006;
      font-size: 0.8125rem;
      text-align: start;
    }
    footer strong {
      display: block;
      font: 700 1.125rem var(--heading);
    }
    footer img {
      width: 60px;
      height: 60px;
      border-radius: 8px;
    }
  `,
})
export class CardFrame {
  /** What the code is for, as a translation key. */
  readonly invites = input('earning.scan');
  /**
   * The extra line belongs to the default invitation; a card that passes another key goes without
   * it.
   */
  protected readonly earns = computed(() => this.invites() === 'earning.scan');
  /**
   * Filled later by the constructor; until then the template leaves the picture out, so no broken
   * image shows.
   */
  protected readonly code = signal('');

  constructor() {
    // A constructor cannot wait, so the picture is set through a signal, which has the footer
    // rendered again once it is there. The code always leads to the first of the deep link
    // prefixes.
    void qrPicture(deepLinkPrefixes[0]).then((code) => this.code.set(code));
  }
}
