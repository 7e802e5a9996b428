/*
 * Measures how the app performs in a browser and prints the figures as a table. It serves the app
 * on a local port, then lets the benches for launches, the queue, songs and visits run on phones
 * with the storage they need. Memory follows in a second browser. Each bench gives rows of a name
 * and its figures, which are collected in `rows` and lined up at the end.
 */
import { chromium } from '@playwright/test';
import { services } from '../e2e/support/services.ts';
import { benchLaunch } from './bench-launch.mjs';
import { benchQueue } from './bench-queue.mjs';
import { benchSongs } from './bench-songs.mjs';
import { benchMemory, benchVisits } from './bench-visits.mjs';
import { findBrowser } from './browser.mjs';
import { journeyPort } from './ports.mjs';
import { serveApp } from './serve-app.mjs';

const port = journeyPort();
const address = `http://localhost:${port}`;
/**
 * Goes to the benches but the one for memory, and into the heading of the table.
 */
const slowdown = 4;

await serveApp(port);
const executablePath = findBrowser();
const browser = await chromium.launch({ executablePath });

/** A fresh phone, but for what is stored on it. */
function phoneWith(storage = {}, host = browser) {
  // The browser context takes stored values as pairs for one origin: `{ kTutorial: 'false' }`
  // becomes one entry with that name and value. The origin has to be the served address with its
  // port, or the app would not find them.
  const localStorage = Object.entries(storage).map(([name, value]) => ({ name, value }));
  return host.newContext({
    viewport: { width: 390, height: 844 },
    isMobile: true,
    hasTouch: true,
    storageState: { cookies: [], origins: [{ origin: address, localStorage }] },
  });
}

// Both have been here before, and no advertisement lies over Home.
const known = { kTutorial: 'false', kAds: String(Date.now()) };
const singer = { ...known, ...(await services.sessionOf('my-01')) };
const chinaSinger = { ...known, ...(await services.sessionOf('cn-01')) };
/**
 * Each bench is awaited before the next begins, so they do not compete for the processor, and the
 * rows keep this order.
 */
const rows = [
  ...(await benchLaunch('First launch', 'login-new', { phone: () => phoneWith(), address, slowdown })),
  ...(await benchLaunch('Launch with a session', 'landing', {
    // A function rather than a ready phone, so the launch bench can open a fresh one whenever it
    // needs to.
    phone: () => phoneWith(singer),
    address,
    slowdown,
  })),
  ...(await benchQueue({ context: await phoneWith(singer), address, services, slowdown })),
  ...(await benchSongs({ context: await phoneWith(chinaSinger), address, services, slowdown })),
  ...(await benchVisits({ context: await phoneWith(singer), address, slowdown })),
];
await browser.close();
// This one compiles nothing meanwhile: its memory is what the app holds.
const plainBrowser = await chromium.launch({ executablePath, args: ['--js-flags=--jitless'] });
rows.push(...(await benchMemory({ context: await phoneWith(singer, plainBrowser), address })));
await plainBrowser.close();

/**
 * The widest cell of each column counts, but at least 9 characters, which leaves room for
 * "usually" and "at worst" with their 7 and 8.
 */
const widths = [0, 1, 2].map((column) => Math.max(...rows.map((row) => row[column].length), 9));
/**
 * Names are filled up on the right and figures on the left, so the figures end in line.
 */
const line = ([name, ...figures]) =>
  [name.padEnd(widths[0]), ...figures.map((figure, index) => figure.padStart(widths[index + 1]))].join('   ');
const head = line([`With the processor ${slowdown} times slower`, 'usually', 'at worst']);
console.log(['', head, '-'.repeat(head.length), ...rows.map(line), ''].join('\n'));
// Ends the process even if something, such as an open server, would still keep it running.
process.exit();
