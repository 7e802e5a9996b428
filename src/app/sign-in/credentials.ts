import { FieldTree, required, schema, validate } from '@angular/forms/signals';
import { isEmail } from '../core/account/contacts';
import { CallingCode } from '../shared/calling-code/calling-code';
import { hasLetter, readNumber } from './phone-number';

/** What somebody types who has an account. */
export interface Credentials {
  /** A phone number, or an e-mail address from its first letter on. */
  login: string;
  password: string;
}

export const credentialsRules = schema<Credentials>((path) => {
  required(path.login, { message: 'login-new.email or phone is required' });
  validate(path.login, ({ value }) =>
    hasLetter(value()) && !isEmail(value().trim())
      ? { kind: 'email', message: 'login-new.valid email' }
      : undefined,
  );
  required(path.password, { message: 'login-new.password is required' });
});

/** As the account service knows somebody; undefined for what can be no phone number. */
export async function usernameOf(login: string, { code, usual }: CallingCode): Promise<string | undefined> {
  return hasLetter(login) ? login.trim() : (await readNumber(code(), login, usual()))?.whole;
}

export function noNumber(fieldTree: FieldTree<string>) {
  return { kind: 'phone', message: 'swal.Wrong Phone Number Format', fieldTree };
}
