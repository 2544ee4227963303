import type { Locator, Route } from '@playwright/test';
import { controlOf } from './control';
import { waitForMessage } from './pageHelpers';
import { signIn } from './signIn';
import { expect, type Page, test } from './test';

const HISTORY = '**/all-txns/v1/fetch*';
/** A test player with a verified email address, and transactions of every kind from the last months and years. */
const EXPERIENCED_PLAYER = '9000000019';

/** Collects the numbers of the pages of the transaction history that the app requests. */
function recordPageNumbers(page: Page) {
  const pageNumbers: string[] = [];
  page.on('request', (request) => {
    const { pathname, searchParams } = new URL(request.url());
    if (pathname.endsWith('/fetch') && searchParams.has('category')) pageNumbers.push(searchParams.get('page') ?? '');
  });
  return pageNumbers;
}

/** The mouse must be over the list. */
const scrollTo = (page: Page, line: Locator) =>
  expect(async () => {
    await page.mouse.wheel(0, 2_000);
    await expect(line).toBeInViewport({ timeout: 500 });
  }).toPass();

/** Opens the history, and closes the hint that introduces reports to a player with a verified email address. */
async function openHistoryWithReports(page: Page) {
  await signIn(page, EXPERIENCED_PLAYER);
  await page.goto('/mytransactions');
  await page.getByRole('button', { name: 'Got It !' }).click();
}

test('a long history loads in pages, and has the details of a deposit and the invoice of a game', async ({ page }) => {
  const { userId } = await signIn(page);
  const { run } = controlOf(page.request);
  await run('postMoney', { userId, balanceType: 'winnings', rupees: 1, reason: 'Prize', times: 15 });
  await run('addDeposit', { userId, rupees: 100 });
  const pageNumbers = recordPageNumbers(page);
  await page.goto('/mytransactions');
  await page.getByRole('button', { name: 'Cash added SUCCESS' }).first().hover();
  await scrollTo(page, page.getByText('Sign-up reward'));
  expect(pageNumbers).toEqual(['0', '1', '2']);

  await page.getByRole('tab', { name: 'Add Cash' }).click();
  await page.getByRole('button', { name: /^Cash added.*\+ ₹100 / }).click();
  for (const line of ['Amount paid', 'GST (28%)', 'Use to play games'])
    await expect(page.getByText(line)).toBeVisible();
  await page.getByRole('button', { name: 'Back' }).click();

  await page.getByRole('tab', { name: 'Invoice' }).click();
  await page.getByRole('button', { name: /^Battle entry fee/ }).click();
  const download = page.waitForEvent('download');
  await page.getByRole('button', { name: 'Download Invoice' }).click();
  expect((await download).suggestedFilename()).toMatch(/^Invoice_\d+\.pdf$/);
});

test('a history that fails to load shows an error, and can be retried', async ({ page }) => {
  await signIn(page);
  await page.route(HISTORY, (route) => route.fulfill({ status: 500 }));
  await page.goto('/mytransactions');
  await expect(page.getByText('Failed to fetch Data')).toBeVisible();
  await page.unroute(HISTORY);
  await page.getByRole('button', { name: 'Retry' }).click();
  await expect(page.getByRole('button', { name: /^Battle won/ })).toBeVisible();
});

test('"Retry" loads the page that failed, and the end of the list stays in place', async ({ page }) => {
  const { userId } = await signIn(page);
  const { run } = controlOf(page.request);
  await run('postMoney', { userId, balanceType: 'winnings', rupees: 1, reason: 'Prize', times: 15 });
  const secondPage = /all-txns\/v1\/fetch\?page=1/;
  await page.route(secondPage, (route) => route.fulfill({ status: 500 }));
  await page.goto('/mytransactions');
  await page
    .getByRole('button', { name: /^Prize/ })
    .first()
    .hover();
  const retry = page.getByRole('button', { name: 'Retry' });
  await scrollTo(page, retry);
  await page.unroute(secondPage);
  await retry.click();
  await expect(page.getByText('Battle won')).toBeAttached();
  const oldest = page.getByText('Sign-up reward');
  await scrollTo(page, oldest);
  // The row would move if anything above it appeared or disappeared. At first, the list may still be scrolling.
  const positions = [];
  for (let attempt = 0; attempt < 5; attempt += 1) {
    await page.waitForTimeout(200);
    positions.push((await oldest.boundingBox())?.y);
  }
  expect(new Set(positions.slice(1)).size).toBe(1);
});

test('a statement is sent to the verified address, and its sheet does not return afterwards', async ({ page }) => {
  await openHistoryWithReports(page);
  await page.getByRole('button', { name: 'Select the report' }).click();
  const reportType = page.getByRole('button', { name: 'Transaction Reports' });
  await reportType.click();
  await page.getByRole('button', { name: 'Back' }).click();
  await reportType.click();
  await page.getByRole('radio', { name: 'Last 3 months' }).click();
  await page.getByRole('button', { name: 'Request Report' }).click();
  await expect(page.getByText('Your report will be sent to asha@mail.in shortly!')).toBeVisible();
  expect(await controlOf(page.request).run('readMail', { to: 'asha@mail.in' })).toHaveLength(1);
  await page.getByRole('button', { name: 'Alright!' }).click();
  await expect(page.getByRole('tab', { name: 'All', exact: true })).toBeVisible();
  await expect(reportType).toBeHidden();
});

test('the end of the history links to older transactions, where a page that failed to load can be retried', async ({
  page,
}) => {
  await openHistoryWithReports(page);
  await page
    .getByRole('button', { name: /^Battle won/ })
    .first()
    .hover();
  const older = page.getByRole('button', { name: /^Older Transactions/ });
  await scrollTo(page, older);
  // All pages of the older transactions but the first fail to load.
  let isDown = true;
  await page.route(/getTxns\?.*strt=[1-9]/, (route) => (isDown ? route.fulfill({ status: 500 }) : route.continue()));
  await older.click();
  // Each entry begins with its date, such as "Mar 14".
  await page
    .getByRole('button', { name: /^[A-Z][a-z]{2} \d/ })
    .first()
    .hover();
  const retry = page.getByRole('button', { name: 'Retry' });
  await scrollTo(page, retry);
  isDown = false;
  await retry.click();
  await scrollTo(page, page.getByText("You've reached the end of the list!"));
  await expect(page.getByText('Mar 2023')).toBeVisible();
});

test('a player who does not wait for a statement is still told whether it will be sent', async ({ page }) => {
  await openHistoryWithReports(page);
  await page.getByRole('button', { name: 'Select the report' }).click();
  const reportType = page.getByRole('button', { name: 'Transaction Reports' });
  const requestAndLeave = async () => {
    await reportType.click();
    await page.getByRole('radio', { name: 'Last 3 months' }).click();
    const reportRequest = new Promise<Route>(
      (resolve) => void page.route('**/generate-txn-report*', resolve, { times: 1 }),
    );
    await page.getByRole('button', { name: 'Request Report' }).click();
    const request = await reportRequest;
    await page.getByRole('button', { name: 'Back' }).click();
    await expect(reportType).toBeVisible();
    return request;
  };
  const failed = waitForMessage(page, 'Transaction Reports: Something went wrong, please try again!');
  await (await requestAndLeave()).fulfill({ status: 500 });
  await failed;
  const sent = waitForMessage(page, 'Your report will be sent to asha@mail.in shortly!');
  await (await requestAndLeave()).continue();
  await sent;
  await expect(reportType).toBeHidden();
});
