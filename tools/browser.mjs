import { existsSync } from 'node:fs';
import { delimiter, join } from 'node:path';
import { run } from './run.mjs';

const names = ['chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable', 'chrome'];
const elsewhere = [
  '/Applications/Google Chrome.app/Contents/MacOS/Google Chrome',
  '/Applications/Chromium.app/Contents/MacOS/Chromium',
];

/** The machine's Chromium: `CHROMIUM`, or one on the path or at its usual place. */
export function findBrowser() {
  const onPath = (process.env.PATH ?? '')
    .split(delimiter)
    .flatMap((folder) => names.map((name) => join(folder, name)));
  return [process.env.CHROMIUM, ...onPath, ...elsewhere].find((file) => file && existsSync(file));
}

/** As `findBrowser`, but installs the package where that is this machine's way. */
export async function needBrowser() {
  if (!findBrowser() && process.getuid?.() === 0 && existsSync('/usr/bin/apt-get')) {
    console.log('Installing Chromium for the browser journeys ...');
    await run('apt-get update');
    await run('apt-get install -y --no-install-recommends chromium fonts-noto-cjk fonts-thai-tlwg');
  }
  const found = findBrowser();
  if (found) return found;
  console.error('Chromium or Chrome is needed. Install it, or name it: CHROMIUM=/path/to/chrome npm test');
  return process.exit(1);
}
