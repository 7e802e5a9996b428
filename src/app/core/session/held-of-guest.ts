import { inject } from '@angular/core';
import { TokenService } from '../account/token.service';
import { Held, held, reset } from '../held';

/** What a service knows of the guest: the next one on this phone begins anew. */
export function heldOfGuest<T>(initial: T): Held<T> {
  const stream = held(initial);
  inject(TokenService).onLogout(() => reset(stream));
  return stream;
}
