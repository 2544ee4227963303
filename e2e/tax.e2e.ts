import { BANK } from '../server/withdrawals/paymentModes';
import { controlOf } from './control';
import { openMenu, setInBackground } from './pageHelpers';
import { signIn } from './signIn';
import { expect, test } from './test';

/** A test player who can withdraw ₹5,000, and pays 30% tax on the part of a withdrawal above ₹500. */
const WINNER = '9000000009';

test('the history explains the tax on a withdrawal, and a closed hint on refunds does not return', async ({ page }) => {
  const { userId } = await signIn(page, WINNER);
  const quote = (await (await page.request.post('/bfm/tds/info', { data: { userId, amount: '1000' } })).json()).data;
  const body = { id: quote.id, paymentMode: BANK, accountNumber: '50100012347890' };
  await page.request.post('/bfm/api/v2/withdrawal', { data: body });
  await page.goto('/mytransactions?data=TDS');
  await page.getByRole('button', { name: /^TDS on withdrawal.*₹150/ }).click();
  await expect(page.getByText('-₹150', { exact: true })).toBeVisible();
  await page.getByText('Show Calculation').click();
  for (const figure of ['₹1,000', '-₹500']) await expect(page.getByText(figure, { exact: true }).last()).toBeVisible();
  await page.getByRole('button', { name: 'Okay' }).click();
  await page.getByRole('button', { name: 'Back' }).click();

  // Once closed, the hint "Extra Tax deducted?" does not return.
  await page.getByRole('button', { name: 'TDS TDS Certificate' }).click();
  await page.getByRole('button', { name: 'Close' }).click();
  await page.goto('/mytransactions?data=TDS');
  await page.getByRole('button', { name: 'TDS TDS Certificate' }).click();
  await expect(page.getByText('Know your current tax breakdown')).toBeVisible();
  await expect(page.getByText('Extra Tax deducted?')).toBeHidden();
  // Unlike the statement of all transactions, the certificates need no verified email address.
  await page.getByRole('button', { name: 'Download TDS Certificates' }).click();
  await expect(page.getByRole('button', { name: 'Download Certificate' })).toBeVisible();
});

test('the tax page of the year shows what is due, or that nothing is', async ({ page }) => {
  const { userId } = await signIn(page);
  const { run } = controlOf(page.request);
  // The app ignores `withData`, and loads the data itself.
  await page.goto('/wallettds?withData=true');
  await expect(page.getByText('No TDS is due')).toBeVisible();
  await run('postMoney', { userId, balanceType: 'winnings', rupees: 5_000 });
  await run('setTax', { userId, stage: 'due' });
  await page.goto('/wallettds');
  await expect(page.getByText(/^FY \d{4}-\d\d \(1st Apr/)).toBeVisible();
  // 30% of ₹5,008: these winnings, and ₹8 from the battle that every new player has won.
  await expect(page.getByText('₹1,502.4', { exact: true }).first()).toBeVisible();
  await page.getByRole('button', { name: 'Play video' }).click();
  await expect(page.frameLocator('iframe').locator('video')).toBeVisible();
  await run('answer', { path: '/api/tds-liability', status: 500 });
  await page.reload();
  await page.getByRole('button', { name: 'Retry' }).click();
  await expect(page.getByText('TDS to be deducted')).toBeVisible();
});

test('players who return after the tax was deducted see that, in the lobby and in the wallet', async ({ page }) => {
  const { userId } = await signIn(page);
  const { run } = controlOf(page.request);
  await run('postMoney', { userId, balanceType: 'winnings', rupees: 5_000 });
  const [pre, post] = ['Important TDS update', 'Your starting balance'].map((title) => ({ shouldShow: true, title }));
  await run('changeConfig', { name: 'wallet_tds_config', changes: { lobbyModal: { interval: 1, pre, post } } });
  await run('setTax', { userId, stage: 'due' });
  const notice = (title: string) => page.getByRole('button', { name: title });
  const leaveApp = async (whileAway: () => Promise<unknown>) => {
    await setInBackground(page, true);
    await whileAway();
    await page.clock.fastForward('10:00');
    await setInBackground(page, false);
  };
  await page.clock.install();
  await page.goto('/');
  await expect(notice('Important TDS update')).toBeVisible();
  await leaveApp(() => run('setTax', { userId, stage: 'deducted' }));
  await expect(notice('Your starting balance')).toBeVisible();
  await expect(notice('Important TDS update')).toBeHidden();
  // This notice is shown only once, so another long absence must not close it unread.
  const checked = page.waitForResponse(/tds-liability/);
  await leaveApp(async () => {});
  await checked;
  await page.clock.runFor(1_000);
  await expect(notice('Your starting balance')).toBeVisible();

  await openMenu(page);
  await page.getByRole('button', { name: 'My Wallet' }).click();
  await expect(page.getByText('TDS deducted', { exact: true })).toBeVisible();
  await leaveApp(() => run('setTax', { userId, stage: 'refund', refundRupees: 70 }));
  await expect(page.getByText('TDS adjustment/refund')).toBeVisible();
});
