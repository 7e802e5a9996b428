import { Injectable, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { DataService } from '../session/data.service';

/** The K GEM that a guest without an account gets for making one. */
@Injectable({ providedIn: 'root' })
export class GuestReward {
  private readonly data = inject(DataService);
  private readonly account = toSignal(this.data.SSOuserInfo, { requireSync: true });
  private readonly settings = toSignal(this.data.countrySettings, { requireSync: true });
  private readonly country = toSignal(this.data.SSOcountryInfo, { requireSync: true });

  /** Undefined for those who have an account, and where nothing is given. */
  readonly gems = computed(() =>
    this.account().is_guest && this.settings().showGuestVerify
      ? Number(this.country()['kgAccountVerificationAllocated'] ?? 0)
      : undefined,
  );
}
