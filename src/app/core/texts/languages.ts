import { Injectable, computed, inject } from '@angular/core';
import inEveryEdition from '../../../assets/data/language.json';
import { storedText } from '../../device/storage';
import { Edition } from '../edition';
import { spoken } from './locale';
import { storedLanguage } from './stored-language';

export interface Language {
  /** Its own name for itself. */
  label: string;
  /** The name under which its texts lie and which the app stores. */
  value: string;
  iso6391: string;
}

/** Set once the guest has chosen for themselves. */
const storedChoice = storedText('language_user_selected');

/** The languages that a guest may choose, and the one that speaks. */
@Injectable({ providedIn: 'root' })
export class Languages {
  private readonly edition = inject(Edition);
  private readonly published = this.edition.store.language.signal;

  /** The China edition does without Japanese. */
  readonly offered = this.edition.is('china') ? inEveryEdition : withJapanese(inEveryEdition);

  /** The store begins every launch with English; what is stored is never behind. */
  readonly current = computed(() => {
    this.published();
    return storedLanguage.read();
  });

  /** The guest's own choice, which no country's default replaces any more. */
  choose(value: string): void {
    storedChoice.write(value);
    this.edition.store.updateLanguage(value);
  }

  /** The default of the country where the guest is; it gives way to a choice. */
  suggest(value: string): void {
    if (!storedChoice.read() && spoken(value) !== this.current()) this.edition.store.updateLanguage(value);
  }
}

function withJapanese(languages: Language[]): Language[] {
  const place = languages.findIndex(({ value }) => value === 'Thailand');
  return languages.toSpliced(place, 0, { label: '日本語', value: 'Japanese', iso6391: 'ja' });
}
