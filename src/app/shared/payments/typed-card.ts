import { Signal } from '@angular/core';
import { Purchase } from './purchase';

/** Where the fields of a card stand. Their vendor draws them: no card number passes through the app. */
export interface CardHosts {
  number: HTMLElement;
  expiry: HTMLElement;
  code: HTMLElement;
}

/** A card that the guest is typing. */
export interface TypedCard {
  readonly complete: Signal<boolean>;
  /** `done` is called as soon as nothing more is asked of the fields; never when the payment has not begun. */
  pay(purchase: Purchase, save: boolean, done: () => void): Promise<unknown>;
  remove(): void;
}

/** How the fields look, which styles of the app do not reach. */
export const fieldColours = { text: '#F7F4FF', hint: '#8F84A8', wrong: '#FF6B6F' };
