import type { Page } from './test';

/** On the list of payment methods. The bank's page opens then. */
export async function payByBank(page: Page) {
  await page.getByRole('button', { name: 'Netbanking' }).click();
  await page.getByRole('button', { name: 'State Bank of India' }).click();
}
