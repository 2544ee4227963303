import { controlOf } from './control';
import { holdBack, homeTab } from './pageHelpers';
import { signIn } from './signIn';
import { signUpByLink } from './signUpByLink';
import { expect, type Page, test } from './test';

const SUMMARY = '**/api/referral/summary/**';
const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });
const readClipboard = (page: Page) => page.evaluate(() => navigator.clipboard.readText());

async function openReferral(page: Page) {
  await page.goto('/');
  await page.getByRole('tab', { name: 'Referral' }).click();
}

test('a player is rewarded when a friend has joined by the shared link and played', async ({
  page,
  context,
  browser,
  baseURL,
}) => {
  await context.grantPermissions(['clipboard-read', 'clipboard-write']);
  const { mobile } = await signIn(page);
  const { run } = controlOf(page.request);
  await openReferral(page);
  await button(page, 'Copy').click();
  const { referralCode } = await run('account', { mobile });
  await expect.poll(() => readClipboard(page)).toBe(referralCode);

  await button(page, 'Share').click();
  await expect.poll(() => readClipboard(page)).toContain('Use my referral link');
  const [link = ''] = /http\S+/.exec(await readClipboard(page)) ?? [];
  const friendsMobile = await signUpByLink(browser, baseURL, link);

  // Returning to the tab shows who has joined in the meantime.
  await homeTab(page).click();
  await page.getByRole('tab', { name: 'Referral' }).click();
  await expect(page.getByText('Recently Joined')).toBeVisible();
  await expect(page.getByText(friendsMobile)).toBeVisible();
  await page.getByRole('tab', { name: 'My Earnings' }).click();
  // The referral journey has seven tasks, which the friend completes by playing for money.
  await expect(page.getByText('7 / 7 Pending')).toBeVisible();

  const friend = await run('account', { mobile: friendsMobile });
  await run('playCashBattle', { userId: friend.userId, rupees: 20 });
  await homeTab(page).click();
  await page.getByRole('tab', { name: 'Referral' }).click();
  await expect(page.getByText('6 / 7 Pending')).toBeVisible();
  await expect(page.getByText('You won 20').first()).toBeVisible();
  // The whole card opens the journey.
  await page.getByText('6 / 7 Pending').click();
  await expect(page.getByText('Cash battles worth ₹5,00,000')).toBeAttached();
  await button(page, 'Ok').click();
  await expect(button(page, 'Ok')).toBeHidden();
});

test('a player on another machine, without HTTPS, shares a link to the address where the app runs', async ({
  page,
  context,
  browser,
  baseURL,
}) => {
  await signIn(page);
  const cookies = await context.cookies();
  await context.addCookies(cookies.map((cookie) => ({ ...cookie, domain: 'zave.test' })));
  let sharedText = '';
  await page.exposeFunction('onShare', ({ text }: { text: string }) => {
    sharedText = text;
  });
  await page.addInitScript('navigator.share = onShare');
  // The browser treats this host as another machine (playwright.config.ts).
  await page.goto(`http://zave.test:${new URL(baseURL ?? '').port}`);
  await page.getByRole('tab', { name: 'Referral' }).click();
  await button(page, 'Share').click();
  await expect.poll(() => sharedText).toContain('http://zave.test');
  await signUpByLink(browser, baseURL, /http\S+/.exec(sharedText)?.[0] ?? '');
});

test('a reminder opens a chat with the friend that contains the complete text', async ({ page, context }) => {
  const { userId } = await signIn(page);
  const { mobile } = await controlOf(page.request).run('bringFriend', { userId });
  await context.route('https://wa.me/**', (route) => route.fulfill({ body: 'chat' }));
  await openReferral(page);
  await expect(page.getByText('Recently Joined')).toBeVisible();
  // Swipe to the next tab.
  const devTools = await context.newCDPSession(page);
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', ...at: number[]) =>
    devTools.send('Input.dispatchTouchEvent', { type, touchPoints: at.map((x) => ({ x, y: 400 })) });
  await touch('touchStart', 300);
  for (const x of [270, 230, 180, 120]) await touch('touchMove', x);
  await touch('touchEnd');
  await expect(page.getByRole('tab', { name: 'My Earnings' })).toHaveAttribute('aria-selected', 'true');
  const opened = context.waitForEvent('page');
  await button(page, 'Remind').click();
  const chat = new URL((await opened).url());
  expect(chat.pathname).toBe(`/91${mobile}`);
  expect(chat.searchParams.get('text')).toMatch(/^Hello friend.*http:\S+’$/);
});

test('the rewards follow the type of wallet, without a restart', async ({ page }) => {
  const { userId } = await signIn(page);
  const { run } = controlOf(page.request);
  await openReferral(page);
  // With the GST wallet, the player and the friend get the same reward, in discount credits.
  await expect(page.getByText('140', { exact: true })).toHaveCount(2);
  // With the classic wallet, both get a bonus, but not the same amount.
  await run('setUser', { userId, walletSwitch: false });
  await homeTab(page).click();
  await page.getByRole('tab', { name: 'Referral' }).click();
  await expect(page.getByText('₹12,516', { exact: true })).toBeVisible();
  await expect(page.getByText('₹2,615', { exact: true })).toBeVisible();
});

test('content that failed to load can be retried, and loads once the connection is back', async ({ page, context }) => {
  await signIn(page);
  await page.route(SUMMARY, (route) => route.fulfill({ status: 500 }));
  await openReferral(page);
  await expect(page.getByText("Couldn't load content")).toBeVisible();
  await button(page, 'Retry').click();
  await expect(page.getByText("Couldn't load content")).toBeVisible();
  await page.unroute(SUMMARY);
  await context.setOffline(true);
  await context.setOffline(false);
  await expect(page.getByText('Referral Rewards')).toBeVisible();
});

test('the page does not move when the missions load', async ({ page }) => {
  await signIn(page);
  const loadMissions = await holdBack(page, '**/api/mission/v2/category?*');
  await openReferral(page);
  const contentBelow = page.getByText('Referral Rewards');
  const before = await contentBelow.boundingBox();
  loadMissions();
  await expect(page.getByRole('button', { name: 'Invite friends:' })).toBeVisible();
  expect(await contentBelow.boundingBox()).toEqual(before);
});
