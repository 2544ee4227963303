import { controlOf } from './control';
import { signIn } from './signIn';
import { expect, type Page, test } from './test';

const INSTANT = 152;
const SERVICE = '**/api/config-vantor/**';
const storedConfig = (page: Page, name: string) =>
  page.evaluate((key) => JSON.parse(localStorage.getItem(key) ?? 'null'), `preferences:config_vantor_${name}`);

test('one anonymous request loads all settings, and the result is stored', async ({ page }) => {
  await signIn(page);
  const record = { influencerRefer: 'Play now: %s' };
  const paths: string[] = [];
  await page.route(SERVICE, async (route, request) => {
    paths.push(new URL(request.url()).pathname);
    expect(await request.headerValue('cookie')).toBeNull();
    await route.fulfill({
      json: { status: { success: true }, data: { data: { app_config: { fetched: true, configData: record } } } },
    });
  });
  await page.goto('/');
  await expect.poll(() => storedConfig(page, 'app_config')).toEqual(record);
  expect(paths.map((path) => path.split('/').at(-1)?.split(',').length)).toEqual([20]);
});

test('settings that failed to load are requested again, and the stored ones apply immediately at the next start', async ({
  page,
}) => {
  await signIn(page);
  const contestConfirmationModal = { instantSubText: 'A friend comes in less than ' };
  const changes = { contestConfirmationModal };
  await controlOf(page.request).run('changeConfig', { name: 'vevo_app_config', changes });
  let respond = () => {};
  const isBuiltInRead = new Promise<void>((resolve) => {
    respond = resolve;
  });
  let calls = 0;
  await page.route(SERVICE, async (route) => {
    calls += 1;
    if (calls === 1) return route.fulfill({ status: 503 });
    await isBuiltInRead;
    await route.continue();
  });
  await page.goto('/');
  const dialog = page.getByRole('dialog');
  const openContest = () => page.getByTestId(`battle ${INSTANT}`).getByText('Prize Pool').click();
  await openContest();
  await expect(dialog).toContainText('We will help you find a match in less than 15 seconds.');
  respond();
  await expect(dialog).toContainText('A friend comes in less than 15 seconds.');

  await page.route(SERVICE, () => {});
  await page.reload();
  await openContest();
  await expect(dialog).toContainText('A friend comes in less than 15 seconds.');
});
