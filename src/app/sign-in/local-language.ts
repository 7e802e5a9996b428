import { Injectable, effect, inject, untracked } from '@angular/core';
import { Languages } from '../core/texts/languages';
import { CallingCode } from '../shared/calling-code/calling-code';

/** The calling code of a sign-in page. The language of the guest's country is suggested with it. */
@Injectable()
class LocalCallingCode extends CallingCode {
  private readonly languages = inject(Languages);

  constructor() {
    super();
    effect(() => {
      const here = this.country();
      if (here === undefined || !this.countries().length) return;
      const country = this.countries().find(({ country_code }) => country_code === here);
      // The China edition leaves a guest from elsewhere the language that they have.
      const language = country?.default_language ?? (this.edition.is('china') ? undefined : 'English');
      if (language) untracked(() => this.languages.suggest(language));
    });
  }
}

export const localCallingCode = { provide: CallingCode, useClass: LocalCallingCode };
