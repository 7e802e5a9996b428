import { inject } from '@angular/core';
import { Edition } from '../core/edition';
import { inScript } from '../core/texts/chinese-script';
import { Languages } from '../core/texts/languages';

/**
 * How the guest reads the names of songs. The international pages write Chinese names in the script that goes
 * with the language; in the China edition they stay as they are.
 */
export function songScript(): (name: string) => string {
  const languages = inject(Languages);
  if (inject(Edition).is('china')) return (name) => name;
  return (name) => {
    const traditional = ['Cantonese', 'Traditional'].includes(languages.current());
    return inScript(name, traditional ? 'Traditional' : 'Simplified');
  };
}
