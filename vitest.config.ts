import { defineConfig } from 'vitest/config';
import { TEST_LIMIT, WAIT_LIMIT } from './src/testing/patience';

export default defineConfig({
  test: { testTimeout: TEST_LIMIT, hookTimeout: TEST_LIMIT, expect: { poll: { timeout: WAIT_LIMIT } } },
});
