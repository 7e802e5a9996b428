import { storedText } from '../../device/storage';

/** The name of the language that the guest reads. */
export const storedLanguage = storedText('language', 'English');
