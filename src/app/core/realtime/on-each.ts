import { MonoTypeOperatorFunction, tap } from 'rxjs';
import { loggable } from '../http/api-reply';

/** Acts on what a feed brings. Something odd, with which that fails, is left out, and the feed goes on. */
export function onEach<T>(act: (value: T) => void): MonoTypeOperatorFunction<T> {
  return tap((value) => {
    try {
      act(value);
    } catch (error) {
      console.warn('Something odd in a feed was left out.', loggable(error));
    }
  });
}
