import { controlOf } from './control';
import { homeTab, setInBackground } from './pageHelpers';
import { signIn } from './signIn';
import { expect, type Page, test } from './test';

const tile = (page: Page) => page.getByRole('button', { name: 'Stories' });
const next = (page: Page) => page.getByRole('button', { name: 'Next story' });

async function openLobbyWithStories(page: Page) {
  const { userId } = await signIn(page);
  await controlOf(page.request).run('setUser', { userId, segment: 'STORIES' });
  await page.goto('/');
  await expect(homeTab(page)).toBeVisible();
}

test('the tile can be dragged within the lobby, and a tap opens its stories and leads back', async ({ page }) => {
  await page.clock.install();
  await openLobbyWithStories(page);
  const start = await tile(page).boundingBox();
  if (!start) throw new Error('No tile');
  await page.mouse.move(start.x + 60, start.y + 80);
  await page.mouse.down();
  await page.mouse.move(start.x + 30, start.y + 100, { steps: 4 });
  // Far beyond the lower left corner of the lobby.
  await page.mouse.move(-500, 5_000, { steps: 8 });
  await page.mouse.up();
  const tabBar = await homeTab(page).boundingBox();
  const end = await tile(page).boundingBox();
  expect(end?.x).toBe(0);
  expect((end?.y ?? 0) + (end?.height ?? 0)).toBeLessThanOrEqual((tabBar?.y ?? 0) + 1);
  await expect(next(page)).toBeHidden();

  await tile(page).click();
  // The story pauses while the player is in another app.
  await setInBackground(page, true);
  await page.clock.runFor(30_000);
  await setInBackground(page, false);
  await next(page).click();
  // There are three stories: the first of these taps shows the last one, the second one returns to the lobby.
  await next(page).dblclick();
  await expect(next(page)).toBeHidden();
  await expect(homeTab(page)).toBeVisible();

  await page.getByRole('button', { name: 'Close' }).click();
  await expect(tile(page)).toBeHidden();
  await page.reload();
  await expect(tile(page)).toBeVisible();
});

test('a link plays a video in the chosen language, and a link to an unknown video shows an error', async ({ page }) => {
  const { userId } = await signIn(page);
  await page.goto('/playvideo?id=myWallet', { waitUntil: 'commit' });
  const clip = page.frameLocator('iframe[title="Video"]').locator('video');
  await expect(clip).toHaveAttribute('src', /wallet-en/);
  await page.getByRole('tab', { name: 'हिंदी' }).click();
  await expect(clip).toHaveAttribute('src', /wallet-hi/);
  await page.getByRole('button', { name: 'Close' }).click();
  const loggedClicks = async () =>
    (await controlOf(page.request).events())
      .filter((event) => event.userId === userId && event.name === 'MPF_GST_VIDEO_PLAY')
      .map(({ properties }) => properties.cta);
  await expect.poll(loggedClicks).toEqual(['play', 'close']);
  await page.goto('/playvideo?id=nothing', { waitUntil: 'commit' });
  await expect(page.getByText('Something went wrong')).toBeVisible();
});
