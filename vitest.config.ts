import { playwright } from '@vitest/browser-playwright';
import { defineConfig } from 'vitest/config';
import { findBrowser } from './scripts/lib/browser.mjs';
import { SHIFT_TO_MORNING, TIME_ZONE, shiftClock } from './src/testing/morning';
import { TEST_LIMIT, WAIT_LIMIT } from './src/testing/patience';

export default defineConfig({
  plugins: [
    {
      // Once for the page that all test files share, and before Vitest notes the clock that it returns to after a test's own.
      name: 'morning',
      transformIndexHtml: () => [
        { tag: 'script', children: `(${shiftClock})(${SHIFT_TO_MORNING})`, injectTo: 'head-prepend' },
      ],
    },
  ],
  test: {
    testTimeout: TEST_LIMIT,
    hookTimeout: TEST_LIMIT,
    expect: { poll: { timeout: WAIT_LIMIT } },
    browser: {
      enabled: true,
      headless: true,
      provider: playwright({
        launchOptions: { executablePath: await findBrowser() },
        contextOptions: { timezoneId: TIME_ZONE },
      }),
      instances: [{ browser: 'chromium' }],
      viewport: { width: 390, height: 844 },
    },
  },
});
