import { Injector, ProviderToken, inject } from '@angular/core';

/**
 * For a service that asks something of the page that provides it. The service is made first: the page is there when the
 * function is called, in a `computed` or later.
 */
export function injectLater<T>(token: ProviderToken<T>): () => T {
  const injector = inject(Injector);
  return () => injector.get(token);
}
