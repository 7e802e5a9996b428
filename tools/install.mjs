import { spawnSync } from 'node:child_process';
import { createHash } from 'node:crypto';
import { existsSync, readFileSync, writeFileSync } from 'node:fs';
import { delimiter, join } from 'node:path';
import { fileURLToPath } from 'node:url';

export const root = fileURLToPath(new URL('..', import.meta.url));

/** The project's own tools first: its Node.js is newer than many a machine's. */
export const toolEnv = {
  ...process.env,
  PATH: join(root, 'node_modules/.bin') + delimiter + process.env.PATH,
  NG_CLI_ANALYTICS: 'false',
};

/** Installs the packages unless those of the current lock file are there. */
export function installPackages() {
  const stamp = join(root, 'node_modules/.lock-hash');
  const lock = createHash('sha256')
    .update(readFileSync(join(root, 'package-lock.json')))
    .digest('hex');
  if (existsSync(stamp) && readFileSync(stamp, 'utf8') === lock) return;

  console.log('Installing the packages (a minute or two the first time) ...');
  const npm = process.platform === 'win32' ? 'npm.cmd' : 'npm';
  const options = { cwd: root, encoding: 'utf8', shell: process.platform === 'win32' };
  const { status, stdout, stderr } = spawnSync(npm, ['ci', '--no-audit', '--no-fund'], options);
  if (status !== 0) {
    console.error(stdout, stderr);
    console.error('The packages could not be installed; see above.');
    process.exit(1);
  }
  writeFileSync(stamp, lock);
}
