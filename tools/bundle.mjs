// npm run bundle: builds the app and writes it with its signature, for phones to take as a live update.
// LIVE_UPDATE_PRIVATE_KEY names the file of the RSA key whose public half the phones have.
import { createPrivateKey, sign } from 'node:crypto';
import { mkdirSync, readFileSync, readdirSync, writeFileSync } from 'node:fs';
import { join, relative, sep } from 'node:path';
import { installPackages } from './install.mjs';
import { root, run } from './run.mjs';

/** Read first: a build for nothing takes a minute. */
function readKey() {
  const file = process.env.LIVE_UPDATE_PRIVATE_KEY;
  if (!file) throw new Error('LIVE_UPDATE_PRIVATE_KEY names no file.');
  const key = createPrivateKey(readFileSync(file));
  if (key.asymmetricKeyType !== 'rsa') throw new Error(`${file} is no RSA key.`);
  return key;
}

async function pack(folder) {
  const { zipSync } = await import('fflate');
  const files = readdirSync(folder, { recursive: true, withFileTypes: true })
    .filter((entry) => entry.isFile())
    .map((entry) => join(entry.parentPath, entry.name))
    .map((path) => [relative(folder, path).replaceAll(sep, '/'), readFileSync(path)]);
  return zipSync(Object.fromEntries(files), { level: 9 });
}

function end(message) {
  console.error(message);
  process.exit(1);
}

let key;
try {
  key = readKey();
} catch (error) {
  end(`The bundle cannot be signed. ${error.message}`);
}
await installPackages();
const { code } = await run('node tools/release.mjs', { show: true });
if (code !== 0) end('The app was not built.');

const { version } = JSON.parse(readFileSync(join(root, 'package.json'), 'utf8'));
const file = join(root, 'bundles', `${version}.zip`);
const bundle = await pack(join(root, 'www'));
mkdirSync(join(root, 'bundles'), { recursive: true });
writeFileSync(file, bundle);
writeFileSync(`${file}.signature`, sign('sha256', bundle, key).toString('base64'));
console.log(`\n${relative(root, file)} and its signature are written.`);
