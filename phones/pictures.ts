import { readFileSync } from 'node:fs';
import { chromium } from '@playwright/test';

const read = (name: string) => readFileSync(new URL(name, import.meta.url), 'utf8');
const [icon, splash] = [read('icon.svg'), read('splash.svg')];

const browser = await chromium.launch({ executablePath: process.env['CHROMIUM'] });
const page = await browser.newPage();

/** Draws a square PNG; `part` leaves the rest of the drawing transparent, `view` is the part of it that is seen. */
async function draw(drawing: string, size: number, { part = '*', view = '' } = {}): Promise<Buffer> {
  await page.setViewportSize({ width: size, height: size });
  await page.setContent(
    `<style>body{margin:0}svg{display:block;width:100vw}svg>g:not(${part}){display:none}</style>${drawing}`,
  );
  if (view) await page.locator('svg').evaluate((svg, box) => svg.setAttribute('viewBox', box), view);
  return page.screenshot({ omitBackground: part !== '*' });
}

// Of the 108 units of an adaptive icon, 72 are seen.
const layer = (part: string) => draw(icon, 432, { part, view: '-16 -16 96 96' });

export const pictures = {
  icon: await draw(icon, 1024),
  iconRoom: await layer('#room'),
  iconMicrophone: await layer('#microphone'),
  notice: await draw(icon, 96, { part: '#microphone', view: '10 10 44 44' }),
  splash: await draw(splash, 2732),
};

await browser.close();
