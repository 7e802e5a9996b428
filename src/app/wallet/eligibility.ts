import { Injectable, inject } from '@angular/core';
import { Observable } from 'rxjs';
import { Edition } from '../core/edition';
import { Backend } from '../core/http/backend';

/** How far a singer has come in the programme that pays singers. */
export interface SingEarnEligibility {
  /** 1 once the outlet has activated it. */
  s2e?: 0 | 1;
  /** Empty for who has never applied. */
  status?: '' | 'Pending' | 'Rejected' | 'Complete';
}

@Injectable({ providedIn: 'root' })
export class Eligibility {
  private readonly backend = inject(Backend);
  private readonly edition = inject(Edition);

  ask(): Observable<SingEarnEligibility> {
    const path = this.edition.is('china') ? '/user/checkUserVerification' : '/user/checkS2E';
    return this.backend.read<SingEarnEligibility>(path, { country: this.edition.country() });
  }
}
