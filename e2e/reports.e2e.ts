import { controlOf } from './control';
import { signIn } from './signIn';
import { expect, test } from './test';

test('an issue with a game is confirmed only once support has accepted it', async ({ page, request }) => {
  const control = controlOf(request);
  const countReports = async () =>
    (await control.requests()).filter(({ path }) => path === '/api/rab/reportIssue').length;
  const issue = page.getByRole('textbox', { name: 'Issue' });
  const submit = page.getByRole('button', { name: 'Submit' });
  await signIn(page);
  // The gallery of components opens the form without a game to report.
  await page.goto('/gallery?only=Notices');
  await page.getByRole('button', { name: 'Report, 25 characters' }).click();
  await page.getByRole('textbox', { name: 'Email' }).fill('asha@example.com');
  await issue.fill('a'.repeat(24));
  await submit.click();
  await expect(page.getByText('24/25 (Minimum 25 characters required)')).toBeVisible();
  expect(await countReports()).toBe(0);

  const body = { status: { success: false, errors: [{ code: 400, message: 'Support is closed.' }] } };
  await control.run('answer', { path: '/api/rab/reportIssue', body });
  await issue.fill('a'.repeat(25));
  await submit.click();
  await expect(page.getByText('Support is closed.')).toBeVisible();
  await submit.click();
  await expect(page.getByText('Noted!')).toBeVisible();
  expect(await countReports()).toBe(2);
});
