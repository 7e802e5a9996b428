import { Injectable, computed, inject, signal, untracked } from '@angular/core';
import { storedCountry } from '../../core/edition';
import { ChinaDataService } from '../../core/session/china-data.service';
import { Here } from '../../core/session/here';
import { Guest } from '../../core/user/guest';

/** Everybody at first sees the other ones. */
const sought: Record<string, string> = { Female: 'Male', Male: 'Female' };

/** Whom the guest wants to see. The page provides it: the choice stays while the guest hides for a moment. */
@Injectable()
export class PeopleFilters {
  private readonly here = inject(Here);
  /** Where the guest is, as far as that is known here. */
  private readonly own = inject(ChinaDataService).franchisesInfo.value.find(
    ({ key }) => key === this.here.location,
  );

  readonly country = signal(this.own?.country ?? (storedCountry.read() || 'malaysia'));
  readonly outlet = signal(this.own?.key ?? 'All');
  readonly gender = signal(sought[untracked(inject(Guest).user).gender ?? ''] ?? 'All');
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
