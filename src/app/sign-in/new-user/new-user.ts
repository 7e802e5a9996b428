import { apply, required, schema } from '@angular/forms/signals';
import { nameRules } from '../../shared/people/name-rules';

/** What a new user tells of themselves. */
export interface NewUser {
  /** The address of a stored picture, or the new photo itself. */
  picture: string;
  name: string;
  gender: '' | 'Female' | 'Male' | 'Other';
  /** "yyyy-MM-dd" */
  dob: string;
}

export const nobody: NewUser = { picture: '', name: '', gender: '', dob: '' };

export const newUserRules = schema<NewUser>((user) => {
  apply(user.name, nameRules);
  required(user.gender);
  required(user.dob);
});
