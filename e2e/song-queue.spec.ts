/*
 * Checks how the queue on Home moves and where it stands when the house changes it. The journeys
 * play the house themselves: they post an outlet's slots and the course of the night through
 * `services.steer`, then read the page. The first slot of an order stands on the stage, and the
 * others become queue rows. A returned `steer` does not mean that the page has drawn the change,
 * so a measurement first waits for something that shows the new queue.
 */
import { expect, test } from './support/phone.ts';
import { services } from './support/services.ts';
import { openAtOutlet } from './support/signed-in.ts';

// The queue slides only where guests want things to move.
test.use({ contextOptions: { reducedMotion: 'no-preference' } });

/**
 * The names belong to the cast members -02, -03 and -04 in this order: `singers[0]` opens on the
 * stage, and the other two follow as a duet.
 */
const outlets = [
  { key: 'MA101', name: 'Riverside 12', cast: 'my', singers: ['Arif Hakim', 'Joanne Tan', 'Siti Farhana'] },
  { key: 'CH101', name: '月光里', cast: 'cn', singers: ['周子航', '许安然', '沈一诺'] },
];

for (const { key, name, cast, singers } of outlets)
  test(`at ${name} the queue moves up while a guest looks on`, async ({ page }) => {
    await services.steer('/night', { still: true });
    const slots = [
      { singers: [`${cast}-02`] },
      { singers: [`${cast}-03`, `${cast}-04`] },
      { kind: 'express' },
      { singers: [`${cast}-01`] },
    ];
    await services.steer('/queue', { outlet: key, slots });
    await openAtOutlet(page, `${cast}-01`, name);

    const stage = page.locator('app-stage');
    const rows = page.locator('app-queue-row');
    const change = rows.getByRole('button', { name: 'Change song' });
    await expect(stage).toContainText(singers[0]);
    await expect(rows.first()).toContainText(singers[1]);
    await expect(rows.nth(1)).toContainText('Express slot');
    // A tap needs exactly one match, so this also proves that a single row offers options.
    await rows.getByRole('button', { name: 'Options' }).tap();
    await expect(change).toBeVisible();

    // A slide is over sooner than a busy machine looks.
    const slides: string[] = [];
    await page.exposeFunction('noteSlide', (from: string) => slides.push(from));
    // The wrapper lives in the loaded document, so it has to go in after the app is open and
    // before the queue moves; a reload would drop it. It still calls the real `animate`, so the
    // slide itself goes on.
    await page.evaluate(() => {
      const { animate } = Element.prototype;
      const { noteSlide } = window as unknown as { noteSlide: (from: string) => void };
      Element.prototype.animate = function (frames, timing) {
        // A list of values is joined by commas here, start value first. Keyframes given as an
        // array have no `transform` and would be noted as "undefined".
        noteSlide(String((frames as PropertyIndexedKeyframes).transform));
        return animate.call(this, frames, timing);
      };
    });
    // From the top one sees the queue come up.
    const head = page.locator('app-home-head');
    await head.scrollIntoViewIfNeeded();
    await expect(head).toBeInViewport();
    await services.steer('/night', { next: key });
    // The digit right after the bracket asks for an offset that is not negative:
    // `translateY(80px)` matches, a row coming from above with `translateY(-80px)` does not.
    await expect.poll(() => slides.join()).toMatch(/translateY\(\d/);
    await expect(stage).toContainText(singers[1]);
    await expect(stage).toContainText(singers[2]);
    await expect(rows.first()).toContainText('Express slot');
    await expect(change).toHaveCount(0);
  });

test('the queue keeps its place whoever sings, and leads a guest to their own song', async ({ page }) => {
  await services.steer('/night', { still: true });
  const waiting = ['my-12', 'my-13', 'my-14', 'my-15', 'my-16', 'my-17'].map((uid) => ({
    singers: [uid],
  }));
  const stages = [
    { singers: ['my-02'] },
    { singers: ['my-03', 'my-04'] },
    { kind: 'group', singers: ['my-02', 'my-03', 'my-04', 'my-05', 'my-18', 'my-19', 'my-20', 'my-21'] },
  ];
  // Whatever is passed as `last` queues behind the six who wait, which is why the guest's button
  // below says "6 ahead of you".
  const fill = (stage: object, ...last: object[]) =>
    services.steer('/queue', { outlet: 'MA101', slots: [stage, ...waiting, ...last] });
  await fill(stages[0]);
  await openAtOutlet(page, 'my-01', 'Riverside 12');
  const heights = new Set<number>();
  for (const stage of stages) {
    await fill(stage);
    // The faces number 1, 2 and then 8. Without this wait the height of the previous stage could
    // be measured again, and the set would hold one value for the wrong reason.
    await expect(page.locator('app-stage-singers .face')).toHaveCount(stage.singers.length);
    heights.add((await page.locator('app-stage').boundingBox())!.height);
  }
  expect(heights.size).toBe(1);

  await fill(stages[0], { singers: ['my-01'] });
  await page.getByRole('button', { name: '6 ahead of you' }).tap();
  const row = page.locator('app-queue-row.own');
  await expect(row).toBeInViewport({ ratio: 1 });
  await row.getByRole('button', { name: 'Options' }).tap();
  await expect(row.getByRole('button', { name: 'Cancel song' })).toBeInViewport({ ratio: 1 });
});

test('what the middle of Home shows stays under the thumb while the queue grows and empties', async ({
  page,
}) => {
  // Where a part stands can be measured once it slides no more.
  await page.emulateMedia({ reducedMotion: 'reduce' });
  const singers = ['my-02', 'my-03', 'my-04', 'my-05', 'my-12', 'my-13'].map((uid) => ({ singers: [uid] }));
  const queue = (length: number) =>
    services.steer('/queue', { outlet: 'MA101', slots: singers.slice(0, length) });
  await services.steer('/night', { still: true });
  await queue(2);
  await openAtOutlet(page, 'my-01', 'Riverside 12');
  const rows = page.locator('app-queue-row');
  for (const [part, block, length] of [
    ['app-stage', 'start', 4],
    ['app-quick-links', 'center', 6],
  ] as const) {
    const seen = page.locator(part);
    await seen.evaluate((element, to) => element.scrollIntoView({ block: to }), block);
    const { y } = (await seen.boundingBox())!;
    // Counted before the order goes out; only a changed count tells that the new queue is drawn
    // and the position worth reading.
    const before = await rows.count();
    await queue(length);
    await expect(rows).not.toHaveCount(before);
    // Zero digits allow a difference of less than half a pixel.
    expect((await seen.boundingBox())!.y).toBeCloseTo(y, 0);
  }

  // No hole is left above the links.
  const links = page.locator('app-quick-links');
  const { y } = (await links.boundingBox())!;
  await queue(0);
  await expect(page.locator('app-empty-stage')).toBeInViewport({ ratio: 0.4 });
  expect((await links.boundingBox())!.y).toBeCloseTo(y, 0);
});
