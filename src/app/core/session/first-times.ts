import { Injectable, inject, signal } from '@angular/core';
import { TokenService } from '../account/token.service';

/** What happens once in a session; signing out begins anew. */
@Injectable({ providedIn: 'root' })
export class FirstTimes {
  /** The nearest outlet has not been looked for yet. */
  detects = true;
  /** The guest has not looked at the top-up shop yet. */
  readonly marksTopUp = signal(true);

  constructor() {
    inject(TokenService).onLogout(() => {
      this.detects = true;
      this.marksTopUp.set(true);
    });
  }
}
