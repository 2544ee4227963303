import type { Page } from './test';

/** Chooses a bank in the list of payment methods. This opens the bank's page, where the test can then pay or refuse. */
export async function payByBank(page: Page) {
  await page.getByRole('button', { name: 'Netbanking' }).click();
  await page.getByRole('button', { name: 'State Bank of India' }).click();
}
