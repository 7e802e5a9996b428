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

/** What the pictures of a journey need: faces for Chinese and Japanese, for Thai, and for the small pictures in chats. */
const fonts = ['fonts-noto-cjk', 'fonts-thai-tlwg', 'fonts-noto-color-emoji'];

/** As `findBrowser`, but installs browser and fonts where that is this machine's way. */
export async function needBrowser() {
  if (process.getuid?.() === 0 && existsSync('/usr/bin/apt-get')) {
    const missing = findBrowser() ? [] : ['chromium'];
    for (const font of fonts) if ((await run(`dpkg -s ${font}`)).code !== 0) missing.push(font);
    if (missing.length) console.log(`Installing ${missing.join(', ')} for the browser journeys ...`);
    if (missing.length) await run('apt-get -o Acquire::http::Timeout=10 update');
    for (const name of missing) await run(`apt-get install -y --no-install-recommends ${name}`);
  }
  const found = findBrowser();
  if (found) return found;
  console.error('Chromium or Chrome is needed. Install it, or name it: CHROMIUM=/path/to/chrome npm test');
  return process.exit(1);
}
