/*
 * Shows the policy as a sheet and keeps the button that leads on disabled until the box is ticked.
 * That button closes the sheet with true, while the head closes it with no value, so the opener
 * can tell consent from leaving. The tick is kept in a signal that the opener can hand in, not in
 * the sheet.
 */
import { Component, input, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { injectClose } from '../../core/overlays/sheets';
import { Check } from '../../ui/check';
import { FormattedText } from '../../ui/formatted-text';
import { SheetHead } from '../../ui/sheet-head';

/** What the guild expects; closes with true once the singer agrees. */
@Component({
  selector: 'app-kstar-policy',
  imports: [Check, FormattedText, SheetHead, TranslatePipe],
  template: `
    <div class="sheet">
      <ui-sheet-head heading="KSTAR Policy" (closed)="close()" />
      <ui-formatted-text [html]="text() ?? ''" />
      <p class="second"><strong>Last Updated:</strong> March 30, 2023</p>
      <ui-check [value]="agrees()()" (valueChange)="agrees().set($event)">
        {{ 'apply-kstar.agree' | translate }} {{ 'apply-kstar.tnc' | translate }}
      </ui-check>
      <button type="button" class="spot" [disabled]="!agrees()()" (click)="close(true)">
        {{ 'apply-form2.Next step' | translate }}
      </button>
    </div>
  `,
})
export class KstarPolicy {
  readonly close = injectClose<true>();
  /**
   * While no text is handed in, the template shows an empty one.
   */
  readonly text = input<string>();
  /** The page's own: a tick stays when the sheet is closed. */
  readonly agrees = input(signal(false));
}
