import { version } from '../../package.json';

/** "070063" for 7.0.63. */
const build = version
  .split('.')
  .map((part) => part.padStart(2, '0'))
  .join('');

export const appVersion = version;
export const versioniOS = build;
export const versionAndroid = build;
export const versionDisplay = `K ${version} SSO`;

/** The account roles that may use the app. */
export const appRoles = ['APP_VIP', 'APP_PLAYER'];

/** Where both application backends check the access code of an outlet. */
export const accessCodePath = '/user/checkAccessCode';

/** The song library on the computers that play the songs at the outlets. */
export const playerLibraryRoot = 'D:/K Drop/KARVIO Dabbo Dropbox/Sing K';

/** Where a phone number leads to a chat. */
export const whatsappBaseUrl = 'https://wa.me';

/** The salts of the id codes that guests see; every installation shares them. */
export const idCodeSalts = { voucher: 'mirthdapples', ambassador: 'orchidlanternsx' };
