import { Signal, computed, inject } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { inLanguage } from '../core/texts/by-language';
import { Languages } from '../core/texts/languages';
import { Guest } from '../core/user/guest';

/** Whom the contract is with. */
export interface Party {
  name?: string;
  ic?: string;
  address?: string;
  phone?: string;
}

const labels = {
  name: 'apply-kstar.name_con',
  ic: 'apply-kstar.ic_con',
  address: 'apply-kstar.address_con',
  phone: 'apply-kstar.phone_con',
};

/** The country's contract with its singers, as a formatted text. */
export function countryContract(): Signal<string> {
  const country = inject(Guest).country;
  const languages = inject(Languages);
  return computed(() => inLanguage(country().s2e_contract, languages.current()));
}

/** A contract with the singer's own data in it. What they typed stays text. */
export function filledContract(contract: Signal<string>, party: Signal<Party>): Signal<string> {
  const translate = inject(TranslateService);
  return computed(() => {
    const page = new DOMParser().parseFromString(contract(), 'text/html');
    for (const [field, label] of Object.entries(labels)) {
      const place = page.getElementById(`${field}_con`);
      if (place) place.textContent = translate.instant(label) + (party()[field as keyof Party] || '-');
    }
    return page.body.innerHTML;
  });
}
