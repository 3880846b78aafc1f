import { defineConfig } from '@playwright/test';
import { findBrowser } from './scripts/lib/browser.mjs';
import { TIME_ZONE } from './src/testing/morning';

// The phone, the stand-in and the tests then agree on today, wherever and at whatever hour they run.
process.env['TZ'] = TIME_ZONE;

export default defineConfig({
  testDir: 'e2e',
  testMatch: '**/*.e2e.ts',
  fullyParallel: true,
  // The tests mostly wait, so the usual half of the cores would take almost twice as long.
  workers: '100%',
  timeout: 270_000,
  expect: { timeout: 15_000, toPass: { timeout: 30_000 } },
  use: {
    viewport: { width: 390, height: 844 },
    isMobile: true,
    hasTouch: true,
    locale: 'zh-CN',
    timezoneId: TIME_ZONE,
    actionTimeout: 15_000,
    navigationTimeout: 30_000,
    screenshot: 'only-on-failure',
    launchOptions: { executablePath: await findBrowser() },
  },
});
