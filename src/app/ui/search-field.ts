import { Component, input, linkedSignal, model, output } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { closeCircle, searchOutline } from 'ionicons/icons';

/**
 * Chinese and Japanese are composed from Latin letters, which nobody wants to look for. Android's keyboards
 * compose every word, also the plain ones.
 */
const waitsForComposed = !/android/i.test(navigator.userAgent);

/** What to look for, with a cross that empties it. */
@Component({
  selector: 'ui-search-field',
  imports: [IonIcon, TranslatePipe],
  template: `
    @if (action()) {
      <button
        type="button"
        class="round"
        [attr.aria-label]="action()"
        [disabled]="!value()"
        (click)="submitted.emit()"
      >
        <ion-icon name="search-outline" aria-hidden="true" />
      </button>
    } @else {
      <ion-icon class="sign" name="search-outline" aria-hidden="true" />
    }
    <input
      #field
      type="search"
      enterkeyhint="search"
      autocomplete="off"
      [placeholder]="placeholder()"
      [attr.aria-label]="placeholder()"
      [value]="typed()"
      (input)="type($event, field.value)"
      (compositionend)="take(field.value)"
      (keydown.enter)="submit($event, field)"
    />
    @if (value()) {
      <button
        type="button"
        class="round"
        [attr.aria-label]="'ui.Clear' | translate"
        (click)="value.set(''); field.focus()"
      >
        <ion-icon name="close-circle" aria-hidden="true" />
      </button>
    }
  `,
  styles: `
    :host {
      display: flex;
      align-items: center;
      min-height: 50px;
      border-radius: var(--corner-m);
      background: var(--raised);
      color: var(--text-2);
    }
    ion-icon {
      flex: none;
      font-size: 1.25rem;
    }
    .sign {
      margin-left: 14px;
    }
    .round:disabled {
      opacity: 1;
    }
    /* There is something to look for. */
    .round:enabled:first-child {
      color: var(--accent);
    }
    input {
      flex: 1;
      min-width: 0;
      min-height: 48px;
      padding: 0 4px 0 10px;
      border: 0;
      outline: 0;
      background: none;
      font: inherit;
      font-size: 1.0625rem;
      color: var(--text);
      appearance: none;
    }
    :placeholder-shown {
      text-overflow: ellipsis;
    }
    input::-webkit-search-cancel-button {
      display: none;
    }
  `,
})
export class SearchField {
  readonly value = model('');
  readonly placeholder = input('');
  /** As it stands in the field, where the next word may follow a blank. */
  protected readonly typed = linkedSignal(() => this.value());
  /** Makes the magnifying glass a button of that name. */
  readonly action = input('');
  /** The guest wants to see what was found: by that button or the keyboard's own. */
  readonly submitted = output();

  constructor() {
    addIcons({ closeCircle, searchOutline });
  }

  protected type(input: Event, text: string): void {
    if (!(waitsForComposed && (input as InputEvent).isComposing)) this.take(text);
  }

  /** Without the blank that keyboards put behind a whole word: no name ends with one. */
  protected take(text: string): void {
    this.value.set(text.trim());
    this.typed.set(text);
  }

  protected submit(key: Event, field: HTMLInputElement): void {
    // In the middle of a composed word, Enter only accepts the word.
    if ((key as KeyboardEvent).isComposing || !this.value()) return;
    field.blur();
    this.submitted.emit();
  }
}
