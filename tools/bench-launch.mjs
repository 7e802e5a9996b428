const runs = 7;

/** How soon a fresh phone shows something, how soon the guest can use it, and what it loads before. */
export async function benchLaunch(name, page, { phone, address, slowdown }) {
  const launches = [];
  for (let run = 0; run < runs; run++) launches.push(await launch(page, await phone(), address, slowdown));
  const row = (what, key, unit) => {
    const values = launches.map((launch) => Math.round(launch[key])).sort((a, b) => a - b);
    return [`${name}: ${what}`, `${values[runs >> 1]} ${unit}`, `${values.at(-1)} ${unit}`];
  };
  return [
    row('first picture after', 'picture', 'ms'),
    row('to be used after', 'usable', 'ms'),
    row('loaded before', 'loaded', 'kB'),
  ];
}

/** Opens the app, until the start page has made room for `page`. */
async function launch(page, context, address, slowdown) {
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
    // A page can be used before its first picture is noted.
    window.usableAt ??= performance.now();
    const [paint] = performance.getEntriesByName('first-contentful-paint');
    return paint && { usable: window.usableAt, picture: paint.startTime };
  }, page);
  const result = { ...(await times.jsonValue()), loaded: bytes / 1000 };
  await context.close();
  return result;
}
