import type { Locator, Route } from '@playwright/test';
import { controlOf } from './control';
import { message } from './home';
import { signIn } from './signIn';
import { expect, type Page, test } from './test';

const PAGES = '**/all-txns/v1/fetch*';

/** The pages that the history has asked for. */
function countPages(page: Page) {
  const asked: string[] = [];
  page.on('request', (request) => {
    const { pathname, searchParams } = new URL(request.url());
    if (pathname.endsWith('/fetch') && searchParams.has('category')) asked.push(searchParams.get('page') ?? '');
  });
  return asked;
}

test('each movement is one row, by kind and state, and a long history comes in pages', async ({ page }) => {
  const { userId } = await signIn(page);
  const { run } = controlOf(page.request);
  await run('postMoney', { userId, purse: 'winnings', rupees: 1, reason: 'Prize', times: 15 });
  await run('payIn', { userId, rupees: 100 });
  const asked = countPages(page);
  await page.goto('/mytransactions');
  await page.getByRole('button', { name: 'Cash added SUCCESS' }).first().hover();
  await expect(async () => {
    await page.mouse.wheel(0, 2_000);
    await expect(page.getByText('Sign-up reward')).toBeVisible({ timeout: 500 });
  }).toPass();
  expect(asked).toEqual(['0', '1', '2']);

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

test('a history that cannot be fetched says so, and can be asked for again', async ({ page }) => {
  await signIn(page);
  await page.route(PAGES, (route) => route.fulfill({ status: 500 }));
  await page.goto('/mytransactions');
  await expect(page.getByText('Failed to fetch Data')).toBeVisible();
  await page.unroute(PAGES);
  await page.getByRole('button', { name: 'Retry' }).click();
  await expect(page.getByRole('button', { name: /^Battle won/ })).toBeVisible();
});

test('"Retry" brings the page that failed, and the list rests at its end', async ({ page }) => {
  const { userId } = await signIn(page);
  const { run } = controlOf(page.request);
  await run('postMoney', { userId, purse: 'winnings', rupees: 1, reason: 'Prize', times: 15 });
  const later = /all-txns\/v1\/fetch\?page=1/;
  await page.route(later, (route) => route.fulfill({ status: 500 }));
  await page.goto('/mytransactions');
  await page
    .getByRole('button', { name: /^Prize/ })
    .first()
    .hover();
  const scrollTo = (line: Locator) =>
    expect(async () => {
      await page.mouse.wheel(0, 2_000);
      await expect(line).toBeInViewport({ timeout: 500 });
    }).toPass();
  const retry = page.getByRole('button', { name: 'Retry' });
  await scrollTo(retry);
  await page.unroute(later);
  await retry.click();
  await expect(page.getByText('Battle won')).toBeAttached();
  const oldest = page.getByText('Sign-up reward');
  await scrollTo(oldest);
  // What came or went above the rows would move them.
  const places = [];
  for (let look = 0; look < 5; look += 1) {
    await page.waitForTimeout(200);
    places.push((await oldest.boundingBox())?.y);
  }
  expect(new Set(places.slice(1)).size).toBe(1);
});

test('a statement goes to the proved address, and its sheet comes back only until then', async ({ page }) => {
  await signIn(page, '9000000019');
  const { run } = controlOf(page.request);
  await page.goto('/mytransactions');
  await page.getByRole('button', { name: 'Got It !' }).click();
  await page.getByRole('button', { name: 'Select the report' }).click();
  const choice = page.getByRole('button', { name: 'Transaction Reports' });
  await choice.click();
  await page.getByRole('button', { name: 'Back' }).click();
  await choice.click();
  await page.getByRole('radio', { name: 'Last 3 months' }).click();
  await page.getByRole('button', { name: 'Request Report' }).click();
  await expect(page.getByText('Your report will be sent to asha@mail.in shortly!')).toBeVisible();
  expect(await run('readMail', { to: 'asha@mail.in' })).toHaveLength(1);
  await page.getByRole('button', { name: 'Alright!' }).click();
  await expect(page.getByRole('tab', { name: 'All', exact: true })).toBeVisible();
  await expect(choice).toBeHidden();

  // The rows from before the newer history.
  await page
    .getByRole('button', { name: /^Battle won/ })
    .first()
    .hover();
  const older = page.getByRole('button', { name: /^Older Transactions/ });
  await expect(async () => {
    await page.mouse.wheel(0, 3_000);
    await expect(older).toBeVisible({ timeout: 500 });
  }).toPass();
  let isDown = true;
  await page.route(/getTxns\?.*strt=[1-9]/, (route) => (isDown ? route.fulfill({ status: 500 }) : route.continue()));
  await older.click();
  await page
    .getByRole('button', { name: /^Dec|^[A-Z][a-z]{2} \d/ })
    .first()
    .hover();
  const retry = page.getByRole('button', { name: 'Retry' });
  await expect(async () => {
    await page.mouse.wheel(0, 3_000);
    await expect(retry).toBeVisible({ timeout: 500 });
  }).toPass();
  isDown = false;
  await retry.click();
  await expect(async () => {
    await page.mouse.wheel(0, 3_000);
    await expect(page.getByText("You've reached the end of the list!")).toBeVisible({ timeout: 500 });
  }).toPass();
  await expect(page.getByText('Mar 2023')).toBeVisible();
});

test('whoever does not wait for the word on a statement still hears it', async ({ page }) => {
  await signIn(page, '9000000019');
  await page.goto('/mytransactions');
  await page.getByRole('button', { name: 'Got It !' }).click();
  await page.getByRole('button', { name: 'Select the report' }).click();
  const choice = page.getByRole('button', { name: 'Transaction Reports' });
  const askAndLeave = async () => {
    await choice.click();
    await page.getByRole('radio', { name: 'Last 3 months' }).click();
    const asked = new Promise<Route>((resolve) => void page.route('**/generate-txn-report*', resolve, { times: 1 }));
    await page.getByRole('button', { name: 'Request Report' }).click();
    const request = await asked;
    await page.getByRole('button', { name: 'Back' }).click();
    await expect(choice).toBeVisible();
    return request;
  };
  const failed = message(page, 'Transaction Reports: Something went wrong, please try again!');
  await (await askAndLeave()).fulfill({ status: 500 });
  await failed;
  const sent = message(page, 'Your report will be sent to asha@mail.in shortly!');
  await (await askAndLeave()).continue();
  await sent;
  await expect(choice).toBeHidden();
});
