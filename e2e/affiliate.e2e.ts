import { readFile } from 'node:fs/promises';
import { controlOf } from './control';
import { holdBack, waitForMessage } from './pageHelpers';
import { signIn } from './signIn';
import { signUpByLink } from './signUpByLink';
import { expect, type Page, test } from './test';

const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });
const readClipboard = (page: Page) => page.evaluate(() => navigator.clipboard.readText());
const PICTURE = 'public/files/appImages/coinIcon.webp';
/** The mobile number of an affiliate with followers and 25 settled fantasy matches. */
const AFFILIATE = '9000000015';
/** Zave, as the affiliate programme calls it. */
const THIS_GAME = 'Casual A';

test('earnings from a player who joined by the tracking link are the same on the affiliate home and in the report', async ({
  page,
  context,
  browser,
  baseURL,
}) => {
  await context.grantPermissions(['clipboard-read', 'clipboard-write']);
  const { userId } = await signIn(page);
  const { run } = controlOf(page.request);
  await run('setAffiliate', { userId, status: 'ACCEPTED' });
  await page.goto('/vellion');
  await expect(page.getByText('You don’t have any earnings')).toBeVisible();
  await button(page, 'Lifetime Settlement').click();
  await expect(page.getByText('My Earnings (Net Commission)')).toBeVisible();
  await page.goBack();
  await button(page, 'Copy Link').click();
  await expect.poll(() => readClipboard(page)).toContain('vellion');

  const mobile = await signUpByLink(browser, baseURL, await readClipboard(page));
  await run('playCashBattle', { userId: (await run('account', { mobile })).userId, rupees: 200 });

  await page.reload();
  // The affiliate earns 10 % of the entry fee of ₹200, less tax: shown as the lifetime total and for the game.
  await expect(page.getByText('₹19', { exact: true })).toHaveCount(2);
  await run('answer', { path: '/bfm/influencer/allGame/summary', status: 500 });
  await page.getByRole('tab', { name: 'Today' }).click();
  await expect(page.getByText(THIS_GAME)).toBeHidden();
  await button(page, 'Retry').click();
  await expect(page.getByText('₹19', { exact: true })).toHaveCount(2);

  // A report needs a period and at least one game.
  await button(page, 'Download').click();
  const downloadReport = button(page, 'Download').last();
  await expect(downloadReport).toBeDisabled();
  await button(page, 'Today').click();
  await page.getByRole('checkbox', { name: THIS_GAME }).click();
  await expect(downloadReport).toBeDisabled();
  await page.getByRole('checkbox', { name: THIS_GAME }).click();
  const download = page.waitForEvent('download');
  await downloadReport.click();
  const report = await readFile(await (await download).path(), 'utf8');
  // The columns: followers, entry fees, winnings, gross earnings, tax, net earnings.
  expect(report).toMatch(/Total,,,1,200,0,20,1,19\r\n$/);
});

test('an affiliate can join only if loading their status has failed, and is redirected once it arrives', async ({
  page,
}) => {
  await signIn(page, AFFILIATE);
  const { run } = controlOf(page.request);
  const join = button(page, 'Join for free');
  // The app gets the status from either of these. At first, neither responds.
  const sendProfile = await holdBack(page, '**/api/user/hamburger');
  const sendStatus = await holdBack(page, '**/api/influencer/getInfluencerStatus');
  await run('answer', { path: '/api/influencer/getInfluencerStatus', times: 9, status: 500 });
  await page.goto('/vellion');
  await expect(page.getByText('Vellion Benefits')).toBeVisible();
  await expect(join).toHaveAttribute('aria-busy', 'true');
  sendStatus();
  await expect(join).not.toHaveAttribute('aria-busy', 'true');
  sendProfile();
  await expect(button(page, 'Lifetime Settlement')).toBeVisible();
});

test('after a failed page of matches, "Retry" loads it and no match is missing', async ({ page }) => {
  await signIn(page, AFFILIATE);
  const { run } = controlOf(page.request);
  await page.goto('/vellion');
  await page.getByText('Fantasy', { exact: true }).first().click();
  const matches = page.getByText(/ vs /);
  await expect(matches).toHaveCount(10);
  await run('answer', { path: '/bfm/influencer/summary', status: 500 });
  await button(page, 'Load More').click();
  await button(page, 'Retry').click();
  await expect(matches).toHaveCount(20);
  await button(page, 'Load More').click();
  await expect(matches).toHaveCount(25);
  await expect(button(page, 'Load More')).toBeHidden();
});

test('an application takes three steps and is sent only once', async ({ page }) => {
  const { userId } = await signIn(page);
  const { run, requests, events } = controlOf(page.request);
  const fill = (name: string, value: string) => page.getByRole('textbox', { name, exact: true }).fill(value);
  const next = button(page, 'Continue');
  await page.goto('/vellion');
  await button(page, 'Join for free').click();
  await expect(page.getByText('Step 1 of 3')).toBeVisible();
  await expect(page.getByRole('tab', { name: 'KYC' })).toBeDisabled();
  await fill('Your Name*', 'Asha Rao');
  await page.keyboard.press('Enter');
  await expect(page.getByRole('textbox', { name: 'Email ID*' })).toBeFocused();
  await page.keyboard.type('asha@mail.in');
  await fill('Create Your Referral Code*', 'asha2025');
  await next.click();

  await fill('Pan Card Holder Name*', 'Asha Rao');
  await fill('PAN Card Number*', 'abcde1234f');
  await page.keyboard.press('Enter');
  // The next field is the date of birth, which is picked, not typed.
  await expect(page.locator('input:focus')).toHaveCount(0);
  await button(page, 'DOB on Pan Card*').click();
  await page.getByRole('radio', { name: '1990' }).click();
  await button(page, 'Save').click();
  const choosePicture = async () => {
    const chooser = page.waitForEvent('filechooser');
    await button(page, 'Choose File: Upload PAN Card Image*').click();
    await (await chooser).setFiles(PICTURE);
  };
  // The second response reports success, but has no URL for the picture.
  for (const answer of [{ status: 500 }, { body: { status: { success: true } } }]) {
    await run('answer', { path: '/api/user/upload', ...answer });
    // The error message has this button.
    const failed = waitForMessage(page, 'Dismiss');
    await choosePicture();
    await failed;
    await expect(next).toBeDisabled();
  }
  await choosePicture();
  await fill('Bank Account Number', '123456787890');
  await fill('GSTIN (Optional)', '29abcde1234f1z5');
  await next.click();

  await fill('Telegram Group Link', 'https://t.me/Join/AbC');
  await page.goBack();
  await expect(page.getByText('Step 2 of 3')).toBeVisible();
  await next.click();
  await expect(page.getByRole('textbox', { name: 'Telegram Group Link' })).toHaveValue('https://t.me/Join/AbC');
  const twoLinks = 'https://x.in/Asha https://y.in/asha';
  const otherLinks = page.getByRole('textbox', { name: 'Any other' });
  await otherLinks.pressSequentially(twoLinks);
  await expect(otherLinks).toHaveValue(twoLinks);
  // The application is accepted, but the app cannot load the new status afterwards.
  await run('answer', { path: '/api/influencer/getInfluencerStatus', status: 500 });
  await button(page, 'Submit').dblclick();
  await expect(page.getByText(`Request ID: ${userId}`)).toBeVisible();
  const sent = (await requests()).filter(({ path }) => path.endsWith('addPotentialInfluencer'));
  expect(sent).toHaveLength(1);
  const panOrAccountNumber = /abcde1234f|123456787890/i;
  expect(JSON.stringify([await requests(), await events()])).not.toMatch(panOrAccountNumber);
  await page.goBack();
  await expect(button(page, 'Join for free')).toBeVisible();

  // After the approval, the page says so even if the activation date can't be loaded.
  await run('setAffiliate', { userId, status: 'INACTIVE' });
  await run('answer', { path: '/api/influencer/getInfluencerById', status: 500 });
  await page.reload();
  await button(page, 'Join for free').click();
  await expect(page.getByText('Your vellion request is approved')).toBeVisible();
});

test('a field error scrolls into view, but not while the player is in another field', async ({ page }) => {
  await signIn(page);
  await page.goto('/vellion');
  await button(page, 'Join for free').click();
  const fields = page.getByRole('textbox');
  await fields.first().focus();
  await page.setViewportSize({ width: 412, height: 330 });
  await fields.first().pressSequentially('ab!');
  await expect(page.getByText('No special characters allowed')).toBeInViewport({ ratio: 1 });
  await fields.last().focus();
  // Long enough for the page to scroll back, if it did.
  await page.waitForTimeout(1_000);
  await expect(fields.last()).toBeInViewport({ ratio: 1 });
});
