import { Injectable, computed, inject, linkedSignal } from '@angular/core';
import { storedCountry } from '../../core/edition';
import { Here } from '../../core/session/here';
import { Guest } from '../../core/user/guest';

/** Everybody at first sees the other ones. */
const sought: Record<string, string> = { Female: 'Male', Male: 'Female' };

/**
 * Whom the guest wants to see. The page provides it: the choice stays while the guest hides for a moment, and begins anew
 * only with another outlet or gender of their own.
 */
@Injectable()
export class PeopleFilters {
  private readonly here = inject(Here);
  private readonly user = inject(Guest).user;
  /** Where the guest is, as far as that is known here. */
  private readonly own = computed(() => this.here.outlet(), { equal: (a, b) => a?.key === b?.key });
  private readonly usual = computed(() => sought[this.user().gender ?? ''] ?? 'All');

  readonly country = linkedSignal(() => this.own()?.country ?? (storedCountry.read() || 'malaysia'));
  readonly outlet = linkedSignal(() => this.own()?.key ?? 'All');
  readonly gender = linkedSignal(() => this.usual());
  readonly isAll = computed(() => !this.country() && this.gender() === 'All' && this.outlet() === 'All');

  countryChange(country: string): void {
    this.country.set(country);
    this.outlet.set('All');
  }

  selectTab(): void {
    this.countryChange('');
    this.gender.set('All');
  }
}
