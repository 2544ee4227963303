import type { Browser } from '@playwright/test';
import { homeTab } from './pageHelpers';
import { codeFor } from './signIn';
import { expect } from './test';

/** Opens the link on another phone, and signs a friend up there. Returns the friend's number. */
export async function signUpByLink(browser: Browser, baseURL: string | undefined, link: string): Promise<string> {
  const phone = await browser.newContext({ baseURL });
  const page = await phone.newPage();
  const press = (name: string) => page.getByRole('button', { name, exact: true }).click();
  const mobile = `8${Math.random().toFixed(9).slice(2)}`;
  await page.goto(link);
  await expect(page.getByText('Referral Code Applied!')).toBeVisible();
  await page.getByRole('textbox').fill(mobile);
  await press('Get Started');
  await expect(page.getByRole('heading', { name: 'Verify Mobile Number' })).toBeVisible();
  await page.getByRole('textbox').fill(await codeFor(page, mobile));
  await press('Verify');
  await expect(homeTab(page)).toBeVisible();
  await phone.close();
  return mobile;
}
