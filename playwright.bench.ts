import { defineConfig } from '@playwright/test';
import tests from './playwright.config';

/** Measures the app in the browser, one page at a time. The empty `contextOptions` let animations run. */
export default defineConfig({
  ...tests,
  testMatch: '**/*.measure.ts',
  workers: 1,
  reporter: 'line',
  use: { ...tests.use, contextOptions: {}, screenshot: 'off', trace: 'off' },
});
