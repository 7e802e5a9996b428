import { schema, validate } from '@angular/forms/signals';
import { isEmail } from '../core/account/contacts';

/** An address that mail can reach, or none yet. */
export const emailRules = schema<string>((path) => {
  validate(path, ({ value }) => {
    const email = value().trim();
    return !email || isEmail(email) ? undefined : { kind: 'email' };
  });
});
