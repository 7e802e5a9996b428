import { Component, input, model } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { closeCircle, searchOutline } from 'ionicons/icons';

/** What to look for, with a cross that empties it. */
@Component({
  selector: 'ui-search-field',
  imports: [IonIcon],
  template: `
    <ion-icon name="search-outline" aria-hidden="true" />
    <input
      type="search"
      enterkeyhint="search"
      autocomplete="off"
      [placeholder]="placeholder()"
      [attr.aria-label]="placeholder()"
      [value]="value()"
      (input)="value.set($any($event.target).value)"
    />
    @if (value()) {
      <button type="button" class="round" aria-label="Clear" (click)="value.set('')">
        <ion-icon name="close-circle" aria-hidden="true" />
      </button>
    }
  `,
  styles: `
    :host {
      display: flex;
      align-items: center;
      min-height: 50px;
      padding-left: 14px;
      border-radius: var(--corner-m);
      background: var(--raised);
      color: var(--text-2);
    }
    ion-icon {
      flex: none;
      font-size: 1.25rem;
    }
    input {
      flex: 1;
      min-width: 0;
      min-height: 48px;
      padding: 0 10px;
      border: 0;
      outline: 0;
      background: none;
      font: inherit;
      font-size: 1.0625rem;
      color: var(--text);
      appearance: none;
    }
    input::-webkit-search-cancel-button {
      display: none;
    }
    input::placeholder {
      color: var(--text-3);
    }
  `,
})
export class SearchField {
  readonly value = model('');
  readonly placeholder = input('');

  constructor() {
    addIcons({ closeCircle, searchOutline });
  }
}
