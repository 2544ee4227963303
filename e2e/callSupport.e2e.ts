import { controlOf } from './control';
import { homeTab, waitForMessage } from './pageHelpers';
import { signIn } from './signIn';
import { expect, test } from './test';

test('only regular players can request a callback, with a complete number and a reason', async ({ page }) => {
  const { userId } = await signIn(page);
  const { run } = controlOf(page.request);
  // A player who has hardly played is sent to Home instead.
  await page.goto('/callSupport');
  await expect(homeTab(page)).toBeVisible();

  await run('addGames', { userId, times: 20 });
  await page.goto('/callSupport');
  const request = page.getByRole('button', { name: 'Request a Call Back' });
  const number = page.getByRole('textbox', { name: 'Mobile number' });
  const reason = page.getByRole('textbox', { name: 'Share your problem' });
  for (const [typed, why] of [
    ['987654321', 'It froze'],
    ['abcdefghij', 'It froze'],
    ['98765 43210', ''],
  ] as const) {
    await number.fill(typed);
    await reason.fill(why);
    await expect(request).toBeDisabled();
  }
  await reason.fill('It froze');
  const refusal = { status: 'failure', error: 'Our lines are full.' };
  const body = { status: { success: true, errors: [] }, data: refusal };
  await run('answer', { path: '/api/callSupport/request/create', body });
  const messageShown = waitForMessage(page, 'Our lines are full.');
  await request.click();
  await messageShown;
  await request.click();
  await expect(page.getByRole('status').filter({ hasText: 'your ticket ID is #40001' })).toBeVisible();
  await page.reload();
  await expect(page.getByText('You already have a call back request open')).toBeVisible();
  await expect(page.getByText('your ticket ID is #40001')).toBeVisible();
});
