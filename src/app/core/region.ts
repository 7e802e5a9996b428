import { storedText } from '../device/storage';

/** What phones call the editions, as installed apps of earlier versions do. */
export const regions = { international: '国际版', china: '中国版' };

/** The edition that the guest has chosen. It is read at the next launch. */
export const storedRegion = storedText('currentRegion', regions.international);
