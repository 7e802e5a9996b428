// How smoothly a guest finds songs in a library of ten thousand, and leafs through as many results.
const words = ['Moon', 'Lantern', 'Harbour', '月亮', 'Cinta', 'ทะเล', 'Trăng'];
const runs = 3;
const found = Array.from({ length: 10_000 }, (_, index) => ({
  type: 'library',
  path: `/Bench/Singer ${index % 97}-${words[index % words.length]} ${index}.mp4`,
  songName: `${words[index % words.length]} ${index}`,
  singerName: `Singer ${index % 97}`,
}));

/** The frames a second while a guest types, and while the results fly past. */
export async function benchSongs({ context, address, services, slowdown }) {
  const tab = await context.newPage();
  await tab.goto(address);
  await tab.locator('app-landing-modal .outlet').first().click();
  await tab.locator('.sing').click();
  const field = tab.locator('app-china-song-list input');
  await tab.waitForLoadState('networkidle');
  const cdp = await context.newCDPSession(tab);
  await cdp.send('Emulation.setCPUThrottlingRate', { rate: slowdown });

  await field.focus();
  // By the keyboard alone: the browser driver's other ways run scripts of their own in the page.
  const typing = await frames(tab, async () => {
    for (const keyword of ['moon', '月亮', 'harbour']) {
      await tab.keyboard.type(keyword, { delay: 150 });
      await tab.keyboard.press('Enter');
      await tab.waitForTimeout(1000);
      await tab.keyboard.press('Control+A');
      await tab.keyboard.press('Backspace');
    }
  });

  await services.order('POST /user/searchSongs', { body: { success: 1, data: found } });
  await field.fill('all');
  await field.press('Enter');
  await tab.getByText(`(${found.length})`).first().waitFor();
  const firstSong = () => tab.locator('app-song-results strong').first().textContent();
  const atTop = await firstSong();
  const scrolling = await frames(tab, async () => {
    const gesture = { x: 190, y: 600, yDistance: -60_000, speed: 6000, gestureSourceType: 'mouse' };
    await cdp.send('Input.synthesizeScrollGesture', gesture);
  });
  if ((await firstSong()) === atTop) throw new Error('Nothing has scrolled.');
  return [
    [`Searching ${found.length} songs: frames a second`, ...typing],
    ['Scrolling through them: frames a second', ...scrolling],
  ];
}

/** How many frames a second the page drew while something went on: usually, and at worst. */
async function frames(tab, act) {
  const rates = [];
  for (let run = 0; run < runs; run++) rates.push(await frameRate(tab, act));
  rates.sort((a, b) => b - a);
  return [rates[runs >> 1], rates.at(-1)].map((rate) => rate.toFixed(1));
}

async function frameRate(tab, act) {
  await tab.evaluate(() => {
    const times = (window.frameTimes = []);
    const note = (time) => {
      times.push(time);
      window.nextFrame = requestAnimationFrame(note);
    };
    requestAnimationFrame(note);
  });
  await act();
  const times = await tab.evaluate(() => {
    cancelAnimationFrame(window.nextFrame);
    return window.frameTimes;
  });
  return ((times.length - 1) / (times.at(-1) - times[0])) * 1000;
}
