import { existsSync } from 'node:fs';
import { fileURLToPath } from 'node:url';

// The app's own settings are written for a browser.
Object.assign(globalThis, { location: new URL('http://localhost') });
export const settings = await import('../src/environments/environment.ts');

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
