import { controlOf } from './control';
import { signIn } from './signIn';
import { expect, type Page, test } from './test';

const INSTANT_CONTEST = 152;
const CONFIG_SERVICE = '**/api/config-vantor/**';
const storedConfig = (page: Page, name: string) =>
  page.evaluate((key) => JSON.parse(localStorage.getItem(key) ?? 'null'), `preferences:config_vantor_${name}`);

test('one anonymous request loads all records of the service, and they are stored', async ({ page }) => {
  await signIn(page);
  const record = { influencerRefer: 'Play now: %s' };
  const paths: string[] = [];
  await page.route(CONFIG_SERVICE, async (route, request) => {
    paths.push(new URL(request.url()).pathname);
    expect(await request.headerValue('cookie')).toBeNull();
    await route.fulfill({
      json: { status: { success: true }, data: { data: { app_config: { fetched: true, configData: record } } } },
    });
  });
  await page.goto('/');
  await expect.poll(() => storedConfig(page, 'app_config')).toEqual(record);
  // The path ends with the names of all 20 records.
  expect(paths.map((path) => path.split('/').at(-1)?.split(',').length)).toEqual([20]);
});

test('settings that failed to load are requested again, and the stored ones apply immediately at the next start', async ({
  page,
}) => {
  const { userId } = await signIn(page);
  await controlOf(page.request).run('setUser', { userId, seesTestBattles: true });
  const contestConfirmationModal = { instantSubText: 'A friend comes in less than ' };
  const changes = { contestConfirmationModal };
  await controlOf(page.request).run('changeConfig', { name: 'vevo_app_config', changes });
  let sendSettings = () => {};
  const maySendSettings = new Promise<void>((resolve) => {
    sendSettings = resolve;
  });
  let requestCount = 0;
  await page.route(CONFIG_SERVICE, async (route) => {
    requestCount += 1;
    if (requestCount === 1) return route.fulfill({ status: 503 });
    await maySendSettings;
    await route.continue();
  });
  await page.goto('/');
  const dialog = page.getByRole('dialog');
  const openContest = () => page.getByTestId(`battle ${INSTANT_CONTEST}`).getByText('Prize Pool').click();
  await openContest();
  // Until the settings have loaded, the app shows the texts that are built into it.
  await expect(dialog).toContainText('We will help you find a match in less than 15 seconds.');
  sendSettings();
  await expect(dialog).toContainText('A friend comes in less than 15 seconds.');

  // From now on the service does not respond.
  await page.route(CONFIG_SERVICE, () => {});
  await page.reload();
  await openContest();
  await expect(dialog).toContainText('A friend comes in less than 15 seconds.');
});
