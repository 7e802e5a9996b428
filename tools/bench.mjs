// npm run bench: how soon a guest can use the app, what the phone loads before, how soon the queue shows a change,
// and how smoothly songs are found. In a real browser with an empty cache and a processor slowed four times.
import { chromium } from '@playwright/test';
import { spawn, spawnSync } from 'node:child_process';
import { join } from 'node:path';
import { benchQueue } from './bench-queue.mjs';
import { benchSongs } from './bench-songs.mjs';
import { needBrowser } from './browser.mjs';
import { installPackages, root, toolEnv } from './install.mjs';
import { needPorts, servicePorts } from './ports.mjs';
import { serveApp } from './serve-app.mjs';

const runs = 7;
const slowdown = 4;
const port = Number(process.env.PORT) || 8300;
const address = `http://localhost:${port}`;

installPackages();
const executablePath = needBrowser();
await needPorts(
  port,
  1 + servicePorts,
  'End it, or choose other ports, for example: PORT=9300 npm run bench',
);

console.log('Building the app ...');
const build = ['build', '--define', `SERVICES_PORT=${port + 1}`];
const { status, stderr } = spawnSync('ng', build, { cwd: root, env: toolEnv, encoding: 'utf8' });
if (status !== 0) {
  console.error(stderr);
  process.exit(1);
}

const app = await serveApp(join(root, 'www'), port);
const services = spawn('node', ['backend/main.ts'], {
  cwd: root,
  env: { ...toolEnv, SERVICES_PORT: String(port + 1) },
  stdio: ['ignore', 'pipe', 'inherit'],
});
await new Promise((ready) => services.stdout.once('data', ready));
const browser = await chromium.launch({ executablePath });

try {
  process.env.TEST_PORT = String(port);
  const { services: people } = await import('../e2e/support/services.ts');
  const launches = [
    ['First launch', 'login-new', async () => ({})],
    ['Launch with a session', 'landing', () => people.sessionOf('my-01')],
  ];
  console.log(`\nMedians of ${runs} launches, the processor ${slowdown} times slower:\n`);
  for (const [name, page, storage] of launches) {
    const results = [];
    for (let run = 0; run < runs; run++) results.push(await launch(page, await storage()));
    const median = (key) => results.map((result) => result[key]).sort((a, b) => a - b)[runs >> 1];
    const [picture, usable, bytes] = ['picture', 'usable', 'bytes'].map(median);
    console.log(`${name.padEnd(22)} first picture ${ms(picture)}, usable ${ms(usable)}, ${kB(bytes)} before`);
  }
  const singer = await phoneWith(await people.sessionOf('my-01'));
  await benchQueue({ context: singer, address, control: `http://localhost:${port + 1}`, slowdown });
  const context = await phoneWith(await people.chinaSessionOf('cn-01'));
  await benchSongs({ context, address, services: people, slowdown });
} finally {
  await browser.close();
  services.kill();
  app.close();
  app.closeAllConnections();
}

/** A fresh phone, but for what is stored on it. */
function phoneWith(storage) {
  const localStorage = Object.entries(storage).map(([name, value]) => ({ name, value }));
  return browser.newContext({
    viewport: { width: 390, height: 844 },
    isMobile: true,
    hasTouch: true,
    storageState: { cookies: [], origins: [{ origin: address, localStorage }] },
  });
}

/** Opens the app on a fresh phone, until the start page has made room for `page`. */
async function launch(page, storage) {
  const context = await phoneWith(storage);
  const tab = await context.newPage();
  const cdp = await context.newCDPSession(tab);
  await cdp.send('Emulation.setCPUThrottlingRate', { rate: slowdown });
  await cdp.send('Network.enable');

  const ours = new Set();
  let bytes = 0;
  cdp.on('Network.requestWillBeSent', ({ requestId, request }) => {
    if (request.url.startsWith(address)) ours.add(requestId);
  });
  cdp.on('Network.loadingFinished', ({ requestId, encodedDataLength }) => {
    if (ours.has(requestId)) bytes += encodedDataLength;
  });

  await tab.goto(address, { waitUntil: 'commit' });
  const times = await tab.waitForFunction((path) => {
    const shown = document.querySelector('ion-router-outlet > .ion-page:not(.ion-page-invisible) button');
    const left = !document.querySelector('app-login-landing');
    if (!location.pathname.endsWith(path) || !shown || !left) return false;
    const [paint] = performance.getEntriesByName('first-contentful-paint');
    return { usable: performance.now(), picture: paint.startTime };
  }, page);
  const result = { ...(await times.jsonValue()), bytes };
  await context.close();
  return result;
}

function ms(time) {
  return `${Math.round(time)} ms`;
}

function kB(bytes) {
  return `${Math.round(bytes / 1000)} kB`;
}
