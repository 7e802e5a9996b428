/*
 * Lays out one notice, its text under a picture if there is one, with a single button that closes
 * the sheet.
 */
import { Component, input } from '@angular/core';
import { injectClose } from '../../core/overlays/sheets';

/** A notice of the country's operators. Closes with true when the guest agrees. */
@Component({
  selector: 'app-notice-sheet',
  template: `
    <div class="sheet">
      @if (picture(); as picture) {
        <img [src]="picture" alt="" />
      }
      <p>{{ description() }}</p>
      <button type="button" class="spot" (click)="close(true)">我同意</button>
    </div>
  `,
  styles: `
    img {
      width: 100%;
      max-height: 34vh;
      border-radius: var(--corner-m);
      object-fit: cover;
    }
    p {
      white-space: pre-line;
      overflow-wrap: anywhere;
    }
  `,
})
export class NoticeSheet {
  readonly close = injectClose<true>();
  readonly picture = input('');
  /**
   * Shown as plain text: `pre-line` keeps its line breaks, and markup in it appears as written.
   */
  readonly description = input('');
}
