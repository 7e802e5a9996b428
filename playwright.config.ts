import { defineConfig } from '@playwright/test';
import { findBrowser } from './tools/browser.mjs';

const port = Number(process.env['TEST_PORT']) || 8200;

export default defineConfig({
  testDir: 'e2e',
  fullyParallel: false,
  workers: 1,
  forbidOnly: !!process.env['CI'],
  reporter: [['list']],
  timeout: 40_000,
  expect: { timeout: 10_000 },
  use: {
    baseURL: `http://localhost:${port}`,
    viewport: { width: 390, height: 844 },
    hasTouch: true,
    isMobile: true,
    locale: 'en-GB',
    trace: 'retain-on-failure',
    launchOptions: { executablePath: findBrowser() },
  },
  webServer: [
    { command: `node tools/serve-app.mjs ${port}`, port },
    { command: 'node backend/main.ts', port: port + 1, env: { SERVICES_PORT: String(port + 1) } },
  ],
});
