import { HttpEventType, HttpInterceptorFn } from '@angular/common/http';
import { concatMap, of } from 'rxjs';

/** A screen that is off paints nothing. */
const patienceMs = 1000;

/**
 * A page that opens is painted before the lists that it asks for: drawing them would hold it back. An answer that is
 * faster than the page waits for it.
 */
export const pageFirst: HttpInterceptorFn = (request, next) => {
  const painted = new Promise<void>((resolve) => {
    // The second frame begins when the first one is painted.
    requestAnimationFrame(() => requestAnimationFrame(() => resolve()));
    setTimeout(resolve, patienceMs);
  });
  return next(request).pipe(
    concatMap((event) => (event.type === HttpEventType.Response ? painted.then(() => event) : of(event))),
  );
};
