// How soon a screen stands after the tap, and what the phone still holds when two hundred have come and gone.
const screens = `
  gift gift-select song-list?type=sing song-history history-list my-records wrapped
  package2?tab=package wallet transfer transfer-history withdraw?type=withdraw qrpay
  chat-detail2?id=501 globalchat-detail2 chat-notification home-singing?mode=duet&userid=my-01
  profile-edit chat-profile?uid=my-02 profile-info?uid=my-01&tabs=fan badge user-level explore
  explore-people2 friendship-list nearby-list leaderboard?type=singer referral marketplace2
  marketplacereward honormarket my-subscribe svip-benefits singearn-history apply-form qidol-info
  terms?type=policy address-list supticket angel-list?uid=my-01`
  .trim()
  .split(/\s+/);
const rounds = 5;
/** By then a phone at Home has fetched all pages. */
const fetchingMs = 45_000;

/** The time from the tap to a screen's first picture: of all, and of the slowest. */
export async function benchVisits({ context, address, slowdown }) {
  const { tab, cdp } = await openHome(context, address);
  await cdp.send('Emulation.setCPUThrottlingRate', { rate: slowdown });
  const times = [];
  for (const screen of screens) times.push([await tab.evaluate(visit, screen), screen.split('?')[0]]);
  await context.close();

  times.sort(([a], [b]) => a - b);
  const ms = (time) => `${Math.round(time)} ms`;
  const [median] = times[times.length >> 1];
  return [
    [`A tap opens one of ${times.length} screens: painted after`, ms(median), ms(times.at(-1)[0])],
    ...times.slice(-3).map(([time, screen]) => [`  of the slowest: ${screen}`, ms(time), '']),
  ];
}

/** How much more the phone holds after all those visits than after the first round, which fills what is kept. */
export async function benchMemory({ context, address }) {
  const { tab, cdp } = await openHome(context, address);
  await cdp.send('Performance.enable');
  const round = async () => {
    for (const screen of screens) await tab.evaluate(visit, screen);
    // What one collection frees may hold more for the next.
    for (let times = 0; times < 3; times++) await cdp.send('HeapProfiler.collectGarbage');
    const { metrics } = await cdp.send('Performance.getMetrics');
    return Object.fromEntries(metrics.map(({ name, value }) => [name, value]));
  };
  const first = await round();
  let last;
  for (let count = 0; count < rounds; count++) last = await round();
  await context.close();

  const growth = (what) => `${(100 * (last[what] / first[what] - 1)).toFixed(1)} %`;
  const row = (name, what) => [
    `${name} after ${rounds * screens.length} more visits: grown by`,
    growth(what),
    '',
  ];
  return [row('Memory', 'JSHeapUsedSize'), row('Elements', 'Nodes'), row('Listeners', 'JSEventListeners')];
}

async function openHome(context, address) {
  const tab = await context.newPage();
  await tab.goto(address);
  await tab.locator('app-landing-modal .outlet').first().click();
  await tab.locator('app-queue-row').first().waitFor();
  await tab.waitForTimeout(fetchingMs);
  return { tab, cdp: await context.newCDPSession(tab) };
}

/** In the page: opens a screen as a tap does, and leaves it again. Gives the time until it shows its texts, or the shape of what comes. */
async function visit(screen) {
  // A task after the frame's callbacks runs when the frame has been drawn.
  const drawn = () => new Promise((resolve) => requestAnimationFrame(() => setTimeout(resolve)));
  const pages = () => [...document.querySelectorAll('.ion-page:not(.ion-page-invisible)')];
  const former = pages();
  const tapped = performance.now();
  history.pushState({}, '', `/${screen}`);
  dispatchEvent(new PopStateEvent('popstate'));
  let page;
  while (!page?.innerText.trim() && !page?.querySelector('ui-placeholder, input')) {
    await drawn();
    page = pages().find((one) => !former.includes(one));
  }
  const time = performance.now() - tapped;
  // It moves in, and loads what it shows.
  await new Promise((resolve) => setTimeout(resolve, 500));
  history.back();
  while (page.isConnected) await drawn();
  return time;
}
