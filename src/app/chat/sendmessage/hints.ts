/*
 * Gives the opening lines as a signal: those with text in the current language, ten at most. The
 * China edition takes them from the country settings and ignores the key; elsewhere the live
 * values at the key are followed, and a new key replaces the old subscription. The call needs an
 * injection context, since it injects services and uses toSignal.
 */
import { Signal, computed, inject } from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { EMPTY, switchMap } from 'rxjs';
import { Edition } from '../../core/edition';
import { LiveValues } from '../../core/realtime/live-values';
import { TextByLanguage } from '../../core/records/settings';
import { inLanguage } from '../../core/texts/by-language';
import { Languages } from '../../core/texts/languages';

interface Hint {
  en?: string;
  ch?: string;
}

/** So many are in play. */
const inPlay = 10;

/** Lines to begin with, stored under `key`. China has them among the long ones of its chats. */
export function hintsAt(key: Signal<string>): Signal<string[]> {
  const edition = inject(Edition);
  const languages = inject(Languages);
  const live = inject(LiveValues);
  const country = edition.store.countrySettings.signal;
  // Stays undefined until the first value arrives, and for good in the China edition, where EMPTY
  // emits nothing.
  const stored = toSignal(
    edition.is('china')
      ? EMPTY
      : toObservable(key).pipe(switchMap((path) => live.at<Record<string, Hint>>(path))),
  );

  return computed(() => {
    const language = languages.current();
    const lines = edition.is('china')
      ? Object.values<TextByLanguage>(country().chatMessages?.l_message ?? {}).map((line) =>
          inLanguage(line, language),
        )
      : Object.values(stored() ?? {}).map(({ en, ch }) => (language === 'English' ? en : ch) ?? '');
    // Empty lines go before the cut, so they take none of the ten places.
    return lines.filter(Boolean).slice(0, inPlay);
  });
}
