import { Injectable, inject } from '@angular/core';
import { Subscription, TeardownLogic } from 'rxjs';
import { TokenService } from '../account/token.service';

/**
 * All that a signed-in user brings: listeners, rooms, topics, subscriptions. Signing out, or in as someone
 * else, ends it, and nothing of the last person goes on.
 */
@Injectable({ providedIn: 'root' })
export class SessionScope {
  private held?: Subscription;

  constructor() {
    inject(TokenService).onLogout(() => this.end());
  }

  /** Ends the former scope and opens the next. What it returns tells a late answer whether it still counts. */
  begin(): Subscription {
    this.end();
    return (this.held = new Subscription());
  }

  /** Ends with the session; at once when nobody is signed in. */
  add(teardown: TeardownLogic): void {
    (this.held ?? Subscription.EMPTY).add(teardown);
  }

  end(): void {
    const ending = this.held;
    this.held = undefined;
    ending?.unsubscribe();
  }
}
