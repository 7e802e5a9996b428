import { storedText } from '../../device/storage';
import { spoken } from './locale';

const stored = storedText('language', 'English');

/** The name of the language that the guest reads. */
export const storedLanguage = { ...stored, read: () => spoken(stored.read()) };
