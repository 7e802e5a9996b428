/*
 * Compares a SHA-256 of package-lock.json with the one kept from the last successful install, and
 * runs npm only when they differ.
 */
import { createHash } from 'node:crypto';
import { existsSync, readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { root, run } from './run.mjs';

/** Installs the packages unless those of the current lock file are there. */
export async function installPackages() {
  // Inside node_modules, so that deleting the folder also brings a new install.
  const stamp = join(root, 'node_modules/.lock-hash');
  const lock = createHash('sha256')
    .update(readFileSync(join(root, 'package-lock.json')))
    .digest('hex');
  if (existsSync(stamp) && readFileSync(stamp, 'utf8') === lock) return;

  console.log('Installing the packages (a minute or two the first time) ...');
  const { code, output } = await run('npm ci --no-audit --no-fund');
  if (code !== 0) {
    console.error(`${output}\nThe packages could not be installed; see above.`);
    process.exit(1);
  }
  // Written only after success: a failed install is tried again next time.
  writeFileSync(stamp, lock);
}
