import { signIn } from './signIn';
import { expect, type Page, test } from './test';

const SERVICE = '**/api/config-vantor/**';
const kept = (page: Page, name: string) =>
  page.evaluate((key) => JSON.parse(localStorage.getItem(key) ?? 'null'), `preferences:config_vantor_${name}`);

test('one anonymous request asks for all settings, and what it brings is kept', async ({ page }) => {
  await signIn(page);
  const record = { influencerRefer: 'Play now: %s' };
  const asked: string[] = [];
  await page.route(SERVICE, async (route, request) => {
    asked.push(new URL(request.url()).pathname);
    expect(await request.headerValue('cookie')).toBeNull();
    await route.fulfill({
      json: { status: { success: true }, data: { data: { app_config: { fetched: true, configData: record } } } },
    });
  });
  await page.goto('/');
  await expect.poll(() => kept(page, 'app_config')).toEqual(record);
  expect(asked.map((path) => path.split('/').at(-1)?.split(',').length)).toEqual([20]);
});
