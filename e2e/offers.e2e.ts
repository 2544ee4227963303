import { KYC } from '../server/accounts/accounts';
import { controlOf } from './control';
import { holdBack, homeTab, openMenu, pullToRefresh, waitForMessage } from './pageHelpers';
import { signIn } from './signIn';
import { expect, type Page, test } from './test';

const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name, exact: true });
const earnCash = (page: Page) => page.getByRole('tab', { name: 'Earn Cash' });
const banner = (name: string, fields: object) => ({
  _id: name,
  name,
  imageUrl: '/files/banners/learn-zave.webp',
  mainImageUrl: '/files/banners/learn-zave-low.webp',
  ...fields,
});

test('banners open an offer, a screen or an external page, but never run a script', async ({
  page,
  request,
  baseURL,
}) => {
  const english = [
    banner('page', {
      openUrlIn: 'app',
      browserUrl: '/mission-month',
      buttonText: 'Go on',
      buttonDeeplink: `${baseURL}/missions`,
    }),
    banner('screen', { screenName: 'ResponsibleGaming' }),
    banner('outside', { openUrlIn: 'browser', browserUrl: '/help' }),
    banner('script', { openUrlIn: 'browser', browserUrl: 'javascript:document.title="taken"' }),
    banner('unknown', { screenName: 'Nowhere' }),
  ];
  await signIn(page);
  await page.route('**/api/banners', (route) =>
    route.fulfill({ json: { status: { success: true }, promoMessages: { english } } }),
  );
  await page.goto('/offers');
  await expect(button(page, 'outside')).toBeVisible();
  await expect(button(page, 'unknown')).toHaveCount(0);
  await button(page, 'script').click();
  const opened = page.waitForEvent('popup');
  await button(page, 'outside').click();
  expect(new URL((await opened).url()).pathname).toBe('/help');
  // Only "outside" has opened a window, not "script".
  expect(page.context().pages()).toHaveLength(2);

  await button(page, 'screen').click();
  await expect(page.getByRole('heading', { name: 'Responsible Gaming', exact: true })).toBeVisible();
  await page.goBack();
  await button(page, 'page').click();
  await expect(page.frameLocator('iframe').getByText('How it works')).toBeVisible();
  await button(page, 'Go on').click();
  await expect(page.getByText('Total Earned')).toBeVisible();
  const clickedPositions = async () =>
    (await controlOf(request).events())
      .filter(({ name }) => name === 'MPF_BANNER_CLICK')
      .map(({ properties }) => properties.position);
  await expect.poll(clickedPositions).toEqual(['4', '3', '2', '1']);
});

test('without banners the lobby leaves no gap, and a refresh loads them', async ({ page }) => {
  await signIn(page);
  let isDown = true;
  const bannerCalls = '**/api/{banners,addCash/getBanner}';
  await page.route(bannerCalls, (route) => (isDown ? route.fulfill({ status: 500 }) : route.continue()));
  await page.goto('/offers');
  await expect(page.getByText(/You don’t have any offers yet/)).toBeVisible();
  await homeTab(page).click();
  /** How far down the screen the lobby's tabs are. The banners are above them. */
  const tabsTop = async () => (await page.getByRole('tab', { name: 'Games', exact: true }).boundingBox())?.y ?? 0;
  const topWithoutBanners = await tabsTop();
  isDown = false;
  await earnCash(page).click();
  await pullToRefresh(page.getByRole('heading', { name: 'Offers' }));
  await expect(button(page, 'Invite friends, earn together').last()).toBeVisible();
  await homeTab(page).click();
  await expect(button(page, 'Invite friends, earn together').first()).toBeVisible();
  const bannersHeight = (await tabsTop()) - topWithoutBanners;
  expect(bannersHeight).toBeGreaterThan(80);
});

test('the lobby does not move when it turns out that there are no banners', async ({ page }) => {
  await signIn(page);
  await page.route('**/api/{banners,addCash/getBanner}', (route) => route.fulfill({ status: 500 }));
  const sendBannerScript = await holdBack(page, '**/OfferBanners-*.js');
  // Don't wait for the load event, which may depend on that script.
  await page.goto('/', { waitUntil: 'commit' });
  const battle = button(page, /^Play for ₹50,/).first();
  const before = await battle.boundingBox();
  // Long enough for the responses to arrive before the script that draws them.
  await page.waitForTimeout(1_000);
  sendBannerScript();
  await page.waitForLoadState('networkidle');
  expect(await battle.boundingBox()).toEqual(before);
});

test('a bonus code is credited once, and each failure shows its own reason', async ({ page, request }) => {
  const control = controlOf(request);
  const { userId } = await signIn(page);
  // Only the classic wallet has bonus codes.
  await control.run('setUser', { userId, walletSwitch: false });
  await page.goto('/');
  await openMenu(page);
  const open = () => button(page, 'Redeem Bonus').click();
  const redeem = async (code: string, message: string) => {
    await page.getByRole('textbox', { name: 'Enter Bonus Code' }).fill(code);
    const messageShown = waitForMessage(page, message);
    await button(page, 'REDEEM').click();
    await messageShown;
  };
  await open();
  await redeem('cash25', '₹25 Added to your Extra Cash wallet');
  await open();
  await redeem('cash25', 'You have already used this code.');
  // Without a response the code may still have been redeemed, so the app must not call it wrong.
  await page.route('**/api/voucher/redeemption', (route) => route.abort());
  await redeem('ZAVE50', 'We have not heard back.');
  await page.unroute('**/api/voucher/redeemption');
  await redeem('VERIFIED100', 'You are not eligible to redeem bonus');
  await page.goBack();
  // The screen has forgotten the refused code.
  await open();
  await expect(button(page, 'REDEEM')).toBeDisabled();

  await redeem('VERIFIED100', 'You are not eligible to redeem bonus');
  await button(page, 'Verify KYC').click();
  await expect(page.getByRole('heading', { name: 'KYC' }).last()).toBeVisible();
  await control.run('setUser', { userId, kycStatusCode: KYC.verified });
  await page.goBack();
  await redeem('VERIFIED100', '₹100 Added to your Bonus wallet');
});
