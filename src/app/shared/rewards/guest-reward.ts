import { Injectable, computed, inject } from '@angular/core';
import { DataService } from '../../core/session/data.service';

/** The K GEM that a guest without an account gets for making one. */
@Injectable({ providedIn: 'root' })
export class GuestReward {
  private readonly data = inject(DataService);
  private readonly account = this.data.SSOuserInfo.signal;
  private readonly settings = this.data.countrySettings.signal;
  private readonly country = this.data.SSOcountryInfo.signal;

  /** Undefined for those who have an account, and where nothing is given. */
  readonly gems = computed(() =>
    this.account().is_guest && this.settings().showGuestVerify
      ? Number(this.country().kgAccountVerificationAllocated ?? 0)
      : undefined,
  );
}
