/*
 * Sets up the browser journeys in e2e: they run side by side against a local server, in a
 * phone-sized window with touch. Reduced motion spares them the animations, and a failed test
 * leaves a trace to look into.
 */
import { defineConfig } from '@playwright/test';
import { findBrowser } from './tools/browser.mjs';
import { journeyPort, journeyWorkers } from './tools/ports.mjs';

export default defineConfig({
  testDir: 'e2e',
  fullyParallel: true,
  workers: journeyWorkers,
  forbidOnly: !!process.env['CI'],
  // There, nobody is at hand to tell a slow machine from a fault.
  retries: process.env['CI'] ? 2 : 0,
  reporter: [['list']],
  timeout: 60_000,
  expect: { timeout: 20_000 },
  use: {
    baseURL: `http://localhost:${journeyPort()}`,
    viewport: { width: 390, height: 844 },
    hasTouch: true,
    isMobile: true,
    locale: 'en-GB',
    actionTimeout: 20_000,
    contextOptions: { reducedMotion: 'reduce' },
    trace: 'retain-on-failure',
    launchOptions: { executablePath: findBrowser() },
  },
});
