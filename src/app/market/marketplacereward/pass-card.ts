/*
 * Draws a native button with an icon, projected text, a count and an arrow. It is an attribute on
 * a button, not an element of its own, so clicks, focus and keys work as the browser has them, and
 * type 'button' keeps it from submitting a form.
 */
import { Component, input } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { chevronForward, flash, gameController, mic } from 'ionicons/icons';

/** A pass that leads to where it is used, with how many of it there are. What is projected says what it is. */
@Component({
  selector: 'button[appPassCard]',
  imports: [IonIcon],
  template: `
    <ion-icon class="sign" [name]="icon()" aria-hidden="true" />
    <span class="what"><ng-content /></span>
    <b class="figures">× {{ count() }}</b>
    <ion-icon name="chevron-forward" aria-hidden="true" />
  `,
  styles: `
    :host {
      display: flex;
      align-items: center;
      gap: 12px;
      width: 100%;
      min-height: 72px;
      padding: 12px 14px;
      border-radius: var(--corner-m);
      background: linear-gradient(100deg, color-mix(in srgb, var(--tint) 24%, var(--card)), var(--card) 70%);
      text-align: start;
    }
    :host(:active) {
      scale: 0.98;
    }
    .sign {
      flex: none;
      padding: 11px;
      border-radius: var(--corner-s);
      background: color-mix(in srgb, var(--tint) 24%, transparent);
      font-size: 1.5rem;
      color: var(--tint);
    }
    .what {
      display: grid;
      flex: 1;
      gap: 2px;
      min-width: 0;
      overflow-wrap: anywhere;
    }
    b {
      white-space: nowrap;
      font-size: 1.125rem;
    }
    ion-icon:last-child {
      flex: none;
      color: var(--text-3);
    }
  `,
  host: { type: 'button', '[style.--tint]': 'tint()' },
})
export class PassCard {
  /**
   * These names are among the icons registered in the constructor; a new one has to be added in
   * both places.
   */
  readonly icon = input.required<'mic' | 'flash' | 'game-controller'>();
  readonly count = input.required<number>();
  /**
   * A CSS colour: the host hands it on as --tint, which colours the icon and, mixed at 24%, the
   * backgrounds.
   */
  readonly tint = input('var(--accent)');

  constructor() {
    addIcons({ chevronForward, flash, gameController, mic });
  }
}
