import { Signal, computed } from '@angular/core';
import { translate } from '@ngx-translate/core';

/** What a guest can choose from: values, with the translation keys of their labels. Reads in their language. */
export function translatedChoices<T extends string>(
  keys: readonly (readonly [value: T, key: string])[],
): Signal<{ value: T; label: string }[]> {
  const labels = keys.map(([value, key]) => ({ value, label: translate(key) }));
  return computed(() => labels.map(({ value, label }) => ({ value, label: String(label()) })));
}
