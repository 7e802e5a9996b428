import { maxLength, required, schema } from '@angular/forms/signals';
import { longestName } from '../../core/records/user';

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
  required(user.name);
  maxLength(user.name, longestName);
  required(user.gender);
  required(user.dob);
});
