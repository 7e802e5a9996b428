import { versionAndroid, versioniOS } from '../../environments/constants';
import { platformName } from '../device/platform';

/** As the backend knows the builds that phones have from the stores. */
export const thisBuild = () =>
  platformName() === 'android'
    ? { version: versionAndroid, type: 'appandroid' }
    : { version: versioniOS, type: 'appios' };
