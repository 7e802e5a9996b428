// The app as guests get it: with the addresses and keys of a release, and their hosts in its policy.
import { readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import * as settings from '../src/environments/environment.production.ts';
import { root, run } from './run.mjs';

const { code } = await run('npm run build -- --configuration production,release', { show: true });
if (code !== 0) process.exit(code ?? 1);

function hostsIn(value) {
  if (typeof value === 'string') return value.match(/^(https?|wss?):..[^/?]+/)?.[0] ?? [];
  return [...new Set(Object.values(value).flatMap(hostsIn))];
}

const { captchaScriptUrl, stripeScriptUrl, tapPayScriptUrl } = settings;
const scripts = hostsIn([captchaScriptUrl, stripeScriptUrl, tapPayScriptUrl]).join(' ');
const all = hostsIn(settings).join(' ');

/** In the place of the local services, which stand side by side in each line of the policy. */
const local = /\S*localhost:[^\s;]*( \S*localhost:[^\s;]*)*/;
const withHosts = (line) => line.replace(local, line.includes('script-src') ? scripts : all);

const file = join(root, 'www/index.html');
writeFileSync(file, readFileSync(file, 'utf8').split('\n').map(withHosts).join('\n'));
