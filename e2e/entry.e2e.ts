import { controlOf } from './control';
import { waitForMessage } from './pageHelpers';
import { signIn } from './signIn';
import { expect, type Page, test } from './test';

const MINUTE_MS = 60_000;
/** Ids of battles in the lobby. */
const DUEL = 101;
const OPENS_SOON = 140;

const tile = (page: Page, battleId: number) => page.getByTestId(`battle ${battleId}`);
const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });

test('a player who cannot join a battle sees why, and one who can gets to the table', async ({ page }) => {
  await page.context().grantPermissions(['geolocation']);
  await page.context().setGeolocation({ latitude: 12.97, longitude: 77.59 });
  const { userId } = await signIn(page);
  const control = controlOf(page.request);
  await control.run('searchSettings', { guestMs: [500, 500] });
  await page.goto('/');
  const play = tile(page, DUEL).getByRole('button');
  const refused = async (reason: string) => {
    const messageShown = waitForMessage(page, reason);
    await play.click();
    await messageShown;
    await expect(page.locator('[aria-busy=true]')).toHaveCount(0);
  };
  const close = () => page.keyboard.press('Escape');

  await control.run('answer', { path: '/api/user/blockStatus', userId, status: 500 });
  await refused('Something went wrong. Please retry');
  await control.run('setUser', { userId, blockedFlows: ['join'], unblockedBy: 'kyc' });
  await refused('Verify KYC to Continue');
  await close();
  await control.run('setUser', { userId, blockedFlows: [], buyInLimit: 0 });
  await refused('You have played for ₹0');
  await close();
  await control.run('setUser', { userId, buyInLimit: 10_000 });
  await control.run('setLocation', { userId, state: 'Assam' });
  await refused('Cash Games not allowed in your location');
  await close();
  await control.run('setLocation', { userId });

  await control.run('answer', { path: '/api/user/blockStatus', userId, delayMs: 500 });
  await play.dblclick();
  await button(page, 'Start Searching').click();
  await expect(page.getByLabel('Board')).toBeVisible();
  const joins = (await control.requests()).filter(({ path }) => path.endsWith('battleJoin'));
  expect(joins).toHaveLength(1);
});

test('on a slow connection the pressed button stays busy until the first dialog appears', async ({ page }) => {
  await page.context().grantPermissions(['geolocation']);
  await page.context().setGeolocation({ latitude: 12.97, longitude: 77.59 });
  await signIn(page);
  await page.goto('/');
  const play = tile(page, DUEL).getByRole('button');
  await play.waitFor();
  await page.route('**/*.js', async (route) => {
    await new Promise((resolve) => setTimeout(resolve, 500));
    await route.continue();
  });
  // Counts the page's updates that show neither the busy button nor the dialog.
  const idle = page.evaluate(
    () =>
      new Promise<number>((resolve) => {
        let count = 0;
        const check = () => {
          if (document.body.textContent?.includes('Start Searching')) resolve(count);
          else if (!document.querySelector('[data-testid="battle 101"] [aria-busy=true]')) count += 1;
        };
        const watch = () => new MutationObserver(check).observe(document.body, { childList: true, subtree: true });
        document.addEventListener('click', () => setTimeout(watch), { once: true, capture: true });
      }),
  );
  await play.click();
  expect(await idle).toBe(0);
});

test("a timed table opens and closes by the server's clock", async ({ page }) => {
  const control = controlOf(page.request);
  const { userId } = await signIn(page);
  // The phone's clock is wrong throughout the test.
  let offsetMs = 1.5 * MINUTE_MS;
  await control.run('moveClock', { offsetMs });
  await page.clock.install();
  const pass = async (ms: number) => {
    offsetMs += ms;
    // A ping answered between the two clock changes would give the app a wrong server time.
    await control.run('slowSocket', { kind: 'lobby', userId, holdPings: true });
    await control.run('moveClock', { offsetMs });
    await page.clock.fastForward(ms);
    await control.run('slowSocket', { kind: 'lobby', userId });
  };
  await page.goto('/');
  const table = tile(page, OPENS_SOON);
  await expect(table).toContainText(/Starts in0[23]m/);
  await expect(table.getByRole('button')).toBeDisabled();
  await pass(4 * MINUTE_MS);
  await expect(table).toContainText(/Ends in0\dm/);
  await expect(table.getByRole('button')).toBeEnabled();
  await pass(10 * MINUTE_MS);
  // The lobby may have been reloaded and show the next opening time.
  await expect(table.filter({ hasText: 'Ends in' })).toBeHidden();
});
