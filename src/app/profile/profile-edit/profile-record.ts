import { Signal } from '@angular/core';
import { Hobby } from '../../shared/people/hobbies';

/** What guests tell of themselves, in either edition. */
export interface ProfileDraft {
  /** The address of a stored picture, or the new photo itself. */
  picture: string;
  name: string;
  about: string;
  gender: string;
  /** "yyyy-MM-dd" */
  dob: string;
  job: string;
  hobbies: Hobby[];
  instagram: string;
  facebook: string;
}

/** What has become of the changes. The account may keep what the guest has emptied. */
export type Saved = 'all' | 'not emptied' | 'nothing';

/** A title that the guest has earned and may wear. */
export interface TitleTile {
  picture: string;
  /** "1" for the first of several that are worn, a check mark for the only one; empty when it is not worn. */
  mark: string;
  wear(): Promise<boolean>;
}

/** The guest's own record, as their edition keeps it. The page provides it. */
export abstract class ProfileRecord {
  abstract readonly stored: Signal<ProfileDraft>;
  abstract readonly titles: Signal<TitleTile[]>;
  /** Each with the translation key of its label. */
  abstract readonly genders: [value: string, key: string][];
  /** E-mail address and phone number, which are not changed here. */
  abstract readonly contact: Signal<{ label: string; text: string }[]>;
  abstract readonly showsLinks: Signal<boolean>;

  abstract save(draft: ProfileDraft): Promise<Saved>;
  abstract wearNone(): Promise<boolean>;
}
