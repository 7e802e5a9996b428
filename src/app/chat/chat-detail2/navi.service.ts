/*
 * Listens to the router and keeps the addresses of the last two finished navigations.
 */
import { Injectable, inject } from '@angular/core';
import { NavigationEnd, Router } from '@angular/router';
import { filter, pairwise } from 'rxjs';
import { held, publish } from '../../core/held';

/** Remembers where the guest was before, from its first use on. */
@Injectable({ providedIn: 'root' })
export class NaviService {
  readonly previousUrl$ = held<string | null>(null);
  currentUrl?: string;

  constructor() {
    // pairwise emits nothing for the first NavigationEnd, so both values stay unset until a second
    // one: after '/a' and '/b', previous is '/a'.
    inject(Router)
      .events.pipe(
        filter((event) => event instanceof NavigationEnd),
        pairwise(),
      )
      .subscribe(([previous, current]) => {
        this.currentUrl = current.url;
        publish(this.previousUrl$, previous.url);
      });
  }

  getPreviousUrl(): string | null {
    return this.previousUrl$.value;
  }
}
