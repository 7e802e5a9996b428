import { Injectable, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { DataService } from '../core/session/data.service';

/**
 * Lets one sign-in of the page run at a time, under the guest overlay. After a success the page stays busy:
 * the start-up road takes the guest on, or takes the overlay off when it can't.
 */
@Injectable()
export class Entrance {
  private readonly data = inject(DataService);
  readonly loginActivate = signal(false);

  constructor() {
    this.data.guestLoading$.pipe(takeUntilDestroyed()).subscribe((state) => {
      if (state === 'guest_loading_hide') this.loginActivate.set(false);
    });
  }

  async enter(signIn: () => Promise<void>, failed: (error: unknown) => void): Promise<void> {
    if (this.loginActivate()) return;
    this.loginActivate.set(true);
    this.data.setGuestLoading('guest_loading_show');
    try {
      await signIn();
    } catch (error) {
      this.data.setGuestLoading('guest_loading_hide');
      failed(error);
    }
  }
}
