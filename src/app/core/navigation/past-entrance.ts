import { NavigationEnd, Router } from '@angular/router';
import { Observable, asapScheduler, filter, map, observeOn, startWith } from 'rxjs';

/** The start, the sign-in pages and what an account must give first: what opens over them is swept away on the way in. */
const entrance = /^\/((china[-/])?(login[^/]*|verification)|form)?$/;

/** The path of the page that the user stands on, now and after every move, once the entrance is behind. */
export function pastEntrance(router: Router): Observable<string> {
  return router.events.pipe(
    filter((event) => event instanceof NavigationEnd),
    startWith(null),
    observeOn(asapScheduler),
    filter(() => !router.currentNavigation()),
    map(() => router.url.split(/[?#]/)[0]),
    filter((path) => !entrance.test(path)),
  );
}
