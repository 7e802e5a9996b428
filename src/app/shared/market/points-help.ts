/*
 * Shows the given lines as paragraphs above a button. It keeps no state: the button just emits,
 * and the parent has to take the help away.
 */
import { Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

/** What a kind of points is good for, until the guest has understood. */
@Component({
  selector: 'app-points-help',
  imports: [TranslatePipe],
  template: `
    @for (line of lines(); track $index) {
      <p>{{ line }}</p>
    }
    <button type="button" class="link" (click)="understood.emit()">
      {{ 'marketplace.Hide' | translate }}
    </button>
  `,
  styles: `
    :host {
      display: grid;
      gap: 6px;
      padding: 14px 16px 4px;
      border-radius: var(--corner-m);
      background: var(--raised);
      font-size: 0.9375rem;
      color: var(--text-2);
    }
    .link {
      justify-self: end;
    }
  `,
})
export class PointsHelp {
  /**
   * Shown as they come, so they must be translated before; pointsHelp builds such lines.
   */
  readonly lines = input.required<string[]>();
  readonly understood = output();
}
