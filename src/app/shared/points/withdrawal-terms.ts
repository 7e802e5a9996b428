/*
 * Gives the withdrawal terms as a signal that follows the guest's language, taken from the country
 * settings in China and from a live value elsewhere. It has to be called in an injection context.
 */
import { Signal, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { EMPTY } from 'rxjs';
import { Edition } from '../../core/edition';
import { LiveValues } from '../../core/realtime/live-values';
import { TextByLanguage } from '../../core/records/settings';
import { inLanguage } from '../../core/texts/by-language';
import { Languages } from '../../core/texts/languages';

/** What the country says about paying out, as a formatted text. */
export function withdrawalTerms(): Signal<string> {
  const edition = inject(Edition);
  const languages = inject(Languages);
  const isChina = edition.is('china');
  const settings = edition.store.countrySettings.signal;
  // For China, EMPTY leaves this signal undefined, and LiveValues is not even injected.
  const ofCountry = toSignal(isChina ? EMPTY : inject(LiveValues).ofCountry<TextByLanguage>('withdrawtnc'));
  return computed(() => {
    const texts = isChina ? settings().withdrawtnc : ofCountry();
    return inLanguage(texts ?? undefined, languages.current());
  });
}
