import { Route } from '@angular/router';

/** For inputs that only whoever opens the page as a sheet may set, not whoever writes an address. */
export const notByAddress =
  (...inputs: string[]) =>
  (route: Route): Route => ({ ...route, data: Object.fromEntries(inputs.map((name) => [name, undefined])) });
