import { Signal } from '@angular/core';

/** Which conversation the page shows. */
export abstract class ChatAddress {
  abstract readonly id: Signal<string | undefined>;
}
