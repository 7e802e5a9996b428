// How soon Home stands once a guest has chosen an outlet on a crowded network, and how soon a change of the outlet's
// queue is on the screen once it has reached the phone.
const changes = 20;
const length = 40;
/** In ms, and in bytes a second. */
const crowded = { offline: false, latency: 150, downloadThroughput: 250_000, uploadThroughput: 100_000 };
const free = { offline: false, latency: 0, downloadThroughput: -1, uploadThroughput: -1 };
/** How long a guest looks at the outlets before choosing one. */
const choiceMs = 3000;

/** The time from the frame that brings a change to its paint: of a song changed, and of a singer gone. */
export async function benchQueue({ context, address, services, slowdown }) {
  await services.steer('/night', { still: true });
  const tab = await context.newPage();
  await tab.addInitScript(noteFrames);
  await tab.goto(address);
  const cdp = await context.newCDPSession(tab);
  await cdp.send('Network.enable');
  await tab.locator('app-landing-modal .outlet').first().waitFor();
  await tab.waitForTimeout(choiceMs);
  await cdp.send('Emulation.setCPUThrottlingRate', { rate: slowdown });
  await cdp.send('Network.emulateNetworkConditions', crowded);
  const chosen = performance.now();
  await tab.locator('app-landing-modal .outlet').first().click();
  await tab.locator('app-queue-row').first().waitFor();
  const home = `${Math.round(performance.now() - chosen)} ms`;
  await cdp.send('Emulation.setCPUThrottlingRate', { rate: 1 });
  await cdp.send('Network.emulateNetworkConditions', free);
  const outlet = await tab.evaluate(() => localStorage.getItem('location'));
  const slots = Array.from({ length }, (_, index) => ({ singers: [`my-1${index % 10}`] }));
  const { keys } = await services.steer('/queue', { outlet, slots });
  await tab
    .locator('app-queue-row')
    .nth(length - 2)
    .waitFor();
  await tab.waitForLoadState('networkidle');
  await cdp.send('Emulation.setCPUThrottlingRate', { rate: slowdown });

  const queue = `countries/malaysia/outlets/${outlet}/SongList`;
  const songs = [];
  const singers = [];
  for (let change = 0; change < changes; change++) {
    const title = `Bench ${change}`;
    songs.push(
      await painted(tab, title, () => services.write(`${queue}/${keys[change + 1]}/song_name`, title)),
    );
    singers.push(await painted(tab, '', () => services.write(`${queue}/${keys[change]}`, null)));
  }
  return [
    ['Home with its queue, on a crowded network: after', home, ''],
    ['A song of the queue changes: painted after', ...summary(songs)],
    ['The next singer takes the stage: painted after', ...summary(singers)],
  ];
}

/** Notes when the last frame of the realtime database arrived, before the app reads it. */
function noteFrames() {
  window.WebSocket = class extends WebSocket {
    constructor(...where) {
      super(...where);
      this.addEventListener('message', () => (window.frameArrived = performance.now()));
    }
  };
}

/** The time from the frame to the first picture in which the queue has changed and shows the text. */
async function painted(tab, text, change) {
  const time = tab.evaluate(
    (text) =>
      new Promise((resolve) => {
        const queue = document.querySelector('app-song-queue');
        const watch = new MutationObserver(() => {
          if (!queue.textContent.includes(text)) return;
          watch.disconnect();
          const arrived = window.frameArrived;
          // A task after the frame's callbacks runs when the frame has been drawn.
          requestAnimationFrame(() => setTimeout(() => resolve(performance.now() - arrived)));
        });
        watch.observe(queue, { subtree: true, childList: true, characterData: true });
      }),
    text,
  );
  await tab.waitForTimeout(50);
  await change();
  const result = await time;
  await tab.waitForTimeout(600);
  return result;
}

function summary(times) {
  const sorted = times.toSorted((a, b) => a - b);
  return [sorted[sorted.length >> 1], sorted.at(-1)].map((time) => `${Math.round(time)} ms`);
}
