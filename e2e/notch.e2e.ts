import { openMatch, openSeat } from './matchTable';
import { signIn } from './signIn';
import { expect, type Page, test } from './test';

/** The height of the notch, the black area around the front camera that covers the top of the screen. */
const NOTCH_HEIGHT = 44;

async function addNotch(page: Page) {
  const insets = { top: NOTCH_HEIGHT, topMax: NOTCH_HEIGHT };
  const browser = await page.context().newCDPSession(page);
  await browser.send('Emulation.setSafeAreaInsetsOverride', { insets });
}

test("the camera covers neither headers nor the table's buttons, whose dialogs load in advance", async ({ page }) => {
  await addNotch(page);
  await signIn(page);
  await page.goto('/addcash');
  const title = page.getByRole('heading', { name: 'Add Cash' });
  await expect(title).toBeVisible();
  expect((await title.boundingBox())?.y).toBeGreaterThan(NOTCH_HEIGHT);

  const match = await openMatch(page, { players: 2 });
  await openSeat(page, match.seatOf('green'));
  const leave = page.getByRole('button', { name: 'Leave the game' });
  await expect(leave).toBeVisible();
  expect((await leave.boundingBox())?.y).toBeGreaterThan(NOTCH_HEIGHT);

  await page.waitForLoadState('networkidle');
  await page.route('**/*.js', (route) => route.abort());
  await leave.click();
  await expect(page.getByRole('heading', { name: 'Want to leave the game?' })).toBeVisible();
});

test('a sheet with a long text scrolls below the camera', async ({ page }) => {
  await page.context().grantPermissions(['geolocation']);
  await page.context().setGeolocation({ latitude: 12.97, longitude: 77.59 });
  await page.setViewportSize({ width: 360, height: 640 });
  await addNotch(page);
  await signIn(page);
  await page.goto('/withdrawal');
  await page.getByRole('button', { name: 'How it works' }).click();
  const title = page.getByRole('heading', { name: 'How withdrawal works?' });
  await expect(title).toBeInViewport();
  expect((await title.boundingBox())?.y).toBeGreaterThan(NOTCH_HEIGHT);
});

test('the rules fill the screen, with their buttons just below the camera', async ({ page }) => {
  await addNotch(page);
  await signIn(page);
  await page.goto('/');
  await page.getByRole('button', { name: 'How to Play' }).click();
  const close = page.getByRole('dialog').getByRole('button', { name: 'Close' });
  await expect(close).toBeVisible();
  const { y = 0 } = (await close.boundingBox()) ?? {};
  expect(y).toBeGreaterThan(NOTCH_HEIGHT);
  expect(y).toBeLessThan(2 * NOTCH_HEIGHT);
});
