import { Signal, effect, untracked } from '@angular/core';
import { Loading } from '../core/http/loading';

/** Loads anew whenever something else changes. What is shown stays until then. */
export function againWith(source: Signal<unknown>, loaded: Loading<unknown>): void {
  effect(() => {
    source();
    untracked(() => {
      if (loaded.state() === 'there') loaded.again();
    });
  });
}
