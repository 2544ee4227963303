import { expect, test } from './test';

test('the app opens without requests to other servers', async ({ page, baseURL }) => {
  const foreignUrls: string[] = [];
  page.on('request', (request) => {
    if (!/^(data|blob):/.test(request.url()) && !request.url().startsWith(baseURL ?? ''))
      foreignUrls.push(request.url());
  });
  await page.goto('/');
  await expect(page.getByRole('heading')).toBeVisible();
  expect(foreignUrls).toEqual([]);
});

test('a wide window shows the app in a phone, and loads it only there', async ({ page }) => {
  await page.setViewportSize({ width: 1440, height: 900 });
  await page.goto('/');
  await expect(page.frameLocator('iframe.phone').getByRole('heading')).toBeVisible();
  // `__r` is the module loader of the app's scripts.
  const hasApp = page.frames().map((frame) => frame.evaluate(() => '__r' in window));
  expect(await Promise.all(hasApp)).toEqual([false, true]);
});
