import { controlOf } from './control';
import { holdBack } from './pageHelpers';
import { signIn } from './signIn';
import { expect, type Page, test } from './test';

const KARNATAKA = { latitude: 12.97, longitude: 77.59 };
const ASSAM = { latitude: 26.14, longitude: 91.74 };

/** Opens a page with one button for each action that needs a location check. Its label then shows the result. */
async function openLocationGate(page: Page) {
  await signIn(page);
  await page.goto('/gallery?only=Location gate');
  return page.getByRole('region', { name: 'Location gate' });
}

test('in a state that bans cash games, the action stops and the state is named', async ({ page, context }) => {
  await context.grantPermissions(['geolocation']);
  await context.setGeolocation(ASSAM);
  const buttons = await openLocationGate(page);
  await buttons.getByRole('button', { name: 'casual' }).click();
  await expect(page.getByText('Assam (Identified by GPS).')).toBeVisible();
  await page.keyboard.press('Escape');
  await expect(buttons.getByRole('button', { name: 'casual, restricted' })).toBeVisible();
});

test('the action continues once the player grants the location permission', async ({ page, context }) => {
  await context.setGeolocation(KARNATAKA);
  const buttons = await openLocationGate(page);
  await buttons.getByRole('button', { name: 'deposit' }).click();
  await page.getByRole('button', { name: 'ALLOW PERMISSION' }).click();
  await expect(page.getByText('Select app permissions')).toBeVisible();
  await context.grantPermissions(['geolocation']);
  await expect(buttons.getByRole('button', { name: 'deposit, passed' })).toBeVisible();
});

test('changed policies have to be accepted once', async ({ page, request }) => {
  const { userId } = await signIn(page);
  await controlOf(request).run('updatePolicies', { userId });
  await page.goto('/');
  await expect(page.getByRole('link')).toHaveText(['Terms and Conditions', 'Privacy Policy']);
  // The back key does not close this dialog.
  await page.keyboard.press('Escape');
  const agree = page.getByRole('button', { name: 'Continue' });
  await agree.click();
  await expect(agree).toBeHidden();
  // This response lists the policies that the player has yet to accept.
  const response = page.waitForResponse('**/userPayLoad');
  await page.reload();
  expect((await (await response).json()).data?.policyDataResponse ?? []).toEqual([]);
});

test('a player who owes tax can neither add nor withdraw cash while the yearly tax is deducted', async ({ page }) => {
  const { userId } = await signIn(page);
  const { run } = controlOf(page.request);
  await run('setTax', { userId, stage: 'due', isBlocked: true });
  // The worst case: the app is already asking for the location permission when the response arrives.
  await page.route('**/block-status', async (route) => {
    if (page.url().endsWith('/withdrawal')) await page.getByText('ALLOW PERMISSION').waitFor();
    await route.continue();
  });
  for (const [path, title] of [
    ['/addcash', 'Add Cash paused'],
    ['/withdrawal', 'Withdrawal paused'],
  ] as const) {
    await page.goto(path);
    await expect(page.getByText(title)).toBeVisible();
    await page.getByRole('button', { name: 'Okay' }).click();
    await expect(page).not.toHaveURL(path);
  }
});

test('a notice about the yearly tax ends a payment that is just starting, so that no bank page opens over it', async ({
  page,
  context,
}) => {
  await context.grantPermissions(['geolocation']);
  await context.setGeolocation(KARNATAKA);
  const { userId } = await signIn(page);
  const { run } = controlOf(page.request);
  await run('addDeposit', { userId, rupees: 100 });
  await run('setTax', { userId, stage: 'due', isBlocked: true });
  const releaseTaxStatus = await holdBack(page, '**/block-status');
  await holdBack(page, '**/payment/user/pay');
  const order = page.waitForRequest('**/payment/user/pay');
  await page.goto('/addcash?amount=500');
  await page.getByRole('button', { name: 'Pay ₹500' }).click();
  await order;
  await expect(page.locator('[aria-busy=true]')).not.toHaveCount(0);
  releaseTaxStatus();
  await expect(page.getByText('Add Cash paused')).toBeVisible();
  await expect(page.locator('[aria-busy=true]')).toHaveCount(0);
});
