import type { Page } from './test';

/** Home is open: its tabs can be seen. */
export const home = (page: Page) => page.getByRole('tab', { name: 'Home' });

export const openMenu = (page: Page) => page.getByRole('button', { name: 'Menu' }).click();

export async function logOut(page: Page) {
  await openMenu(page);
  await page.getByRole('button', { name: 'Logout' }).click();
}
