import { maxLength, required, schema, validate } from '@angular/forms/signals';
import { longestName } from '../../core/records/user';

/** What guests call themselves. Others look for them by it: blanks are no name. */
export const nameRules = schema<string>((name) => {
  required(name);
  validate(name, ({ value }) => (value() && !value().trim() ? { kind: 'required' } : undefined));
  maxLength(name, longestName);
});
