import { Injectable, inject } from '@angular/core';
import { NavigationEnd, Router } from '@angular/router';
import { delay, filter, firstValueFrom, race, timer } from 'rxjs';
import { TokenService } from '../../core/account/token.service';
import { Edition } from '../../core/edition';

/** What a page needs to come up before other work sets in. */
export const pageComesUpMs = 400;
/** A guest who has just got a page looks for the button first. */
const settlesMs = 1_000;
/** A launch that takes longer has met trouble, and the start page says so. */
const latestMs = 10_000;

/** The page to which a launch leads. */
@Injectable({ providedIn: 'root' })
export class FirstPage {
  private readonly edition = inject(Edition);
  private readonly router = inject(Router);
  private readonly tokens = inject(TokenService);

  /** Resolves when it is up, on a slow phone as on a fast one. What it can do without begins then. */
  readonly isUp = firstValueFrom(
    race(
      this.router.events.pipe(
        filter((event) => event instanceof NavigationEnd && !event.url.includes('login-landing')),
        delay(settlesMs),
      ),
      timer(latestMs),
    ),
  );

  /** Fetches the code of the one that most likely comes, while the services are still asked who is here. */
  async load(): Promise<void> {
    const [page] = this.tokens.hasSession
      ? [this.edition.path('landing')]
      : this.tokens.signInRoute().split('?');
    try {
      await this.router.config.find(({ path }) => path === page)?.loadComponent?.();
    } catch {
      // The launch asks for it again, and says so when it does not come.
    }
  }
}
