import { existsSync } from 'node:fs';
import { fileURLToPath } from 'node:url';
import packageFile from '../package.json' with { type: 'json' };
import * as settings from '../src/environments/environment.production.ts';

export { settings };
export const { version } = packageFile;
/** 70063 for 7.0.63. */
export const buildNumber = version.split('.').reduce((sum, part) => sum * 100 + Number(part), 0);

const links = settings.deepLinkPrefixes.map((prefix) => new URL(prefix));
/** What the links begin with that open the app: the names of web hosts, and schemes of its own. */
export const linkHosts = links.filter(({ protocol }) => protocol === 'https:').map(({ host }) => host);
export const linkSchemes = links
  .filter(({ protocol }) => protocol !== 'https:')
  .map(({ protocol }) => protocol.slice(0, -1));

/** A file that Firebase gives to the owner of the app. */
export function firebaseFile(name: string): string | undefined {
  const file = fileURLToPath(new URL(name, import.meta.url));
  return existsSync(file) ? file : undefined;
}
