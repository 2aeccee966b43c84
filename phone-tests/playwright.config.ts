import { defineConfig } from '@playwright/test';

// The company and its people live by Tehran's clock, wherever the tests run.
process.env.TZ = 'Asia/Tehran';

export default defineConfig({
  testDir: '.',
  // the browser tests run beside them and clear theirs
  outputDir: '../dist/phone-results',
  globalSetup: '../scripts/before-phone-tests',
  fullyParallel: true,
  forbidOnly: !!process.env.CI,
  // The browser tests run beside them there.
  retries: process.env.CI ? 1 : 0,
  timeout: 60_000,
  expect: { timeout: 15_000 },
  reporter: [['list']],
});
