import { defineConfig } from '@playwright/test';
import tests from './playwright.config';

/**
 * Measures the app's speed in the browser (`npm run bench`), one page at a time. Unlike in the tests, animations run:
 * `contextOptions` is empty.
 */
export default defineConfig({
  ...tests,
  testMatch: '**/*.measure.ts',
  workers: 1,
  reporter: 'line',
  use: { ...tests.use, contextOptions: {}, screenshot: 'off', trace: 'off' },
});
