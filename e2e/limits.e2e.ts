import { GAME_TYPE } from '../protocol/lobbyValues';
import { controlOf } from './control';
import { homeTab, logOut } from './pageHelpers';
import { payByBank } from './payByBank';
import { signIn } from './signIn';
import { expect, type Page, test } from './test';

const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });
const limitReached = (page: Page) =>
  page.getByRole('heading', { name: 'You have reached your daily time limit of 2 hours.' });

test("a player's own limits are kept until logout, and the time limit is announced in the lobby", async ({ page }) => {
  // Noon, so that two hours later is still the same day.
  await page.clock.install({ time: new Date().setHours(12) });
  await signIn(page);
  await page.goto('/responsiblegaming');
  await button(page, '₹ Set Cash Limit').click();
  const daily = page.getByRole('textbox', { name: 'Daily limit' });
  await daily.fill('12345');
  // The field shows "12,345", and the cursor is now behind the comma.
  for (const key of ['ArrowLeft', 'ArrowLeft', 'ArrowLeft']) await daily.press(key);
  for (const key of ['Backspace', 'Backspace']) await daily.press(key);
  // The first backspace only removes the comma, which is put back; the second one deletes the digit before it.
  await expect(daily).toHaveValue('1,345');
  // While the first digit is replaced, the field keeps the zeros after it.
  await daily.fill('10000');
  for (const key of ['Home', 'Delete', '2', '5']) await daily.press(key);
  await expect(daily).toHaveValue('2,50,000');
  await daily.fill('99');
  await page.getByRole('textbox', { name: 'Monthly limit' }).fill('100000');
  await button(page, 'Set Limit').click();
  await expect(page.getByRole('alert')).toHaveText('Daily limit needs to be more than ₹100');
  // Despite that message, ₹100 itself is allowed.
  await daily.fill('100');
  await button(page, 'Set Limit').click();
  await button(page, 'Set Time Limit').click();
  await page.getByRole('radio', { name: '2 hrs' }).click();
  await button(page, 'Set Limit').click();
  await expect(page.getByText('2 hrs/day')).toBeVisible();

  await page.reload();
  await expect(button(page, '₹ Update Cash Limit')).toBeVisible();
  await expect(page.getByText('₹100000')).toBeVisible();
  await expect(page.getByText('2 hrs/day')).toBeVisible();
  await button(page, '₹ Update Cash Limit').click();
  await daily.click();
  // The current limit is selected, so typing replaces it.
  await expect.poll(() => daily.evaluate((input: HTMLInputElement) => input.selectionStart)).toBe(0);
  await page.keyboard.type('500');
  await expect(daily).toHaveValue('500');
  await button(page, 'Close').click();

  await page.clock.fastForward('02:01:00');
  await button(page, 'Back').click();
  await expect(limitReached(page)).toBeVisible();
  await button(page, 'Okay').click();
  await expect(limitReached(page)).toBeHidden();
  await logOut(page);
  await expect(button(page, 'Get Started')).toBeVisible();
  expect(await page.evaluate(() => localStorage.getItem('preferences:RESPONSIBLE_GAMING_DATA'))).toBeNull();
});

test('a player who has exceeded their own add cash limit is notified when opening add cash, once a day', async ({
  page,
  request,
}) => {
  const { userId } = await signIn(page);
  await page.goto('/responsiblegaming');
  await button(page, '₹ Set Cash Limit').click();
  await page.getByRole('textbox', { name: 'Daily limit' }).fill('100');
  await button(page, 'Set Limit').click();
  await expect(button(page, '₹ Update Cash Limit')).toBeVisible();
  await controlOf(request).run('addDeposit', { userId, rupees: 150 });

  await page.goto('/addcash');
  const notice = page.getByRole('heading', { name: 'You have reached your daily add cash limit of ₹100.' });
  await expect(notice).toBeVisible();
  await button(page, 'Okay').click();
  await expect(notice).toBeHidden();
  const totals = page.waitForResponse('**/add-cash-usage');
  await page.reload();
  await totals;
  await page.waitForTimeout(2_000);
  await expect(notice).toBeHidden();
});

test.describe('players who play from result to result', () => {
  test.use({ permissions: ['geolocation'], geolocation: { latitude: 12.97, longitude: 77.59 } });

  test('are notified of an exceeded limit after the deposit, and over the result of a match', async ({ page }) => {
    const { userId } = await signIn(page);
    const storeLimits = (limits: object) =>
      page.evaluate(
        (record) => localStorage.setItem('preferences:RESPONSIBLE_GAMING_DATA', record),
        JSON.stringify(limits),
      );
    await page.goto('/');
    await expect(homeTab(page)).toBeVisible();
    await storeLimits({ addCashLimit: { dailyLimit: { limit: 100 } } });
    await page.goto('/addcash');
    await page.getByLabel('Enter Amount').fill('500');
    await button(page, 'Pay ₹500').click();
    await payByBank(page);
    await page.frameLocator('iframe').getByRole('button', { name: 'Pay ₹500' }).click();
    await expect(page.getByRole('heading', { name: '500 add cash Successful' })).toBeVisible();
    await button(page, 'Back').click();
    await expect(
      page.getByRole('heading', { name: 'You have reached your daily add cash limit of ₹100.' }),
    ).toBeVisible();
    await button(page, 'Okay').click();

    const settings = { matchMs: 500, turnMs: 500, extraTimeMs: 100, botDelayMs: [10, 20] as [number, number] };
    await controlOf(page.request).run('matchSettings', { userId, settings });
    const battle = { gameType: GAME_TYPE.BATTLE, id: 101, promoCode: '', isFreeApp: false };
    await page.request.post('/api/casual/v3/battleJoin', { data: battle });
    await expect(page.getByText('Time Left')).toBeVisible();
    await storeLimits({ timeLimit: { limit: 2, lastTimeStamp: Date.now(), totalPlayTime: 3 * 3_600_000 } });
    await expect(limitReached(page)).toBeVisible();
    await expect(page.getByRole('button', { name: /^Play for/ }).first()).toBeAttached();
  });
});
