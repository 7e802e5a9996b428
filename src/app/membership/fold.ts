/*
 * Folds a long formatted text under a heading by means of the native details element. The browser
 * keeps track of whether it is open, so the class holds no state for it, and the styles turn the
 * arrow by the element's open attribute.
 */
import { Component, input } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { chevronDown } from 'ionicons/icons';
import { FormattedText } from '../ui/formatted-text';

/** A long text under its heading, which opens it. */
@Component({
  selector: 'app-fold',
  imports: [FormattedText, IonIcon],
  template: `
    <details>
      <summary>
        {{ heading() }}
        <ion-icon name="chevron-down" aria-hidden="true" />
      </summary>
      <ui-formatted-text [html]="html()" />
    </details>
  `,
  styles: `
    :host {
      display: block;
    }
    details {
      padding: 4px 16px;
      border-radius: var(--corner-m);
      background: var(--card);
    }
    summary {
      display: flex;
      align-items: center;
      justify-content: space-between;
      min-height: 48px;
      font-weight: 700;
      list-style: none;
    }
    details[open] {
      padding-bottom: 16px;
    }
    details[open] summary ion-icon {
      rotate: 180deg;
    }
  `,
})
export class Fold {
  /**
   * Both inputs are required, so a template that leaves one out does not compile.
   */
  readonly heading = input.required<string>();
  readonly html = input.required<string>();

  constructor() {
    // Registered as chevronDown, the icon is found by the template under chevron-down.
    addIcons({ chevronDown });
  }
}
