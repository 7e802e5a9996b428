import { Injectable, inject } from '@angular/core';
import { Router } from '@angular/router';
import { TokenService } from '../../core/account/token.service';
import { Edition } from '../../core/edition';

/** What a page needs to come up before other work sets in. */
export const pageComesUpMs = 400;
/** By then the first page is up; what it can do without begins. */
export const afterwardsMs = 2_000;

/** Fetches the code of the page that most likely comes first, while the services are still asked who is here. */
@Injectable({ providedIn: 'root' })
export class FirstPage {
  private readonly edition = inject(Edition);
  private readonly router = inject(Router);
  private readonly tokens = inject(TokenService);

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
