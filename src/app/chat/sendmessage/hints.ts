import { Injectable, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { EMPTY } from 'rxjs';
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

/** Lines to begin with. China has them among the long ones of its chats. */
@Injectable()
export class Hints {
  private readonly edition = inject(Edition);
  private readonly languages = inject(Languages);
  private readonly country = this.edition.store.countrySettings.signal;
  private readonly stored = toSignal(
    this.edition.is('china') ? EMPTY : inject(LiveValues).at<Record<string, Hint>>('chatMessages2'),
  );

  readonly all = computed((): string[] => {
    const language = this.languages.current();
    const lines = this.edition.is('china')
      ? Object.values<TextByLanguage>(this.country().chatMessages?.l_message ?? {}).map((line) =>
          inLanguage(line, language),
        )
      : Object.values(this.stored() ?? {}).map(({ en, ch }) => (language === 'English' ? en : ch) ?? '');
    return lines.filter(Boolean).slice(0, inPlay);
  });

  draw(): string {
    const lines = this.all();
    return lines[Math.floor(Math.random() * lines.length)] ?? '';
  }
}
