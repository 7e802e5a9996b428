import { storedText } from '../../device/storage';
import { regions, storedRegion } from '../region';
import { spoken } from './locale';

const stored = storedText('language');
const usual = () => (storedRegion.read() === regions.china ? 'Chinese' : 'English');

/** The name of the language that the guest reads: from the first word on, that of the edition. */
export const storedLanguage = { ...stored, read: () => spoken(stored.read() || usual()) };
