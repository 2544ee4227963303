import type { Locator } from '@playwright/test';
import { signIn } from './signIn';
import { expect, test } from './test';

test.use({ hasTouch: false });

/** Presses the mouse on the first letters of the text, and releases it this far to the right. */
async function drag(text: Locator, distance: number) {
  const start = { x: 8, y: 8 };
  await text.hover({ position: start });
  const { x, y } = (await text.boundingBox()) ?? start;
  const { mouse } = text.page();
  await mouse.down();
  await mouse.move(x + start.x + distance, y + start.y, { steps: 5 });
  await mouse.up();
}

test('a mouse drags a row of tabs without choosing one, but may move a little during a click', async ({ page }) => {
  await signIn(page);
  await page.goto('/mytransactions');
  const tab = (name: string) => page.getByRole('tab', { name });
  await expect(async () => {
    await drag(tab('Cash Games').getByText('Cash Games'), -150);
    await expect(tab('All')).not.toBeInViewport({ timeout: 500 });
  }).toPass();
  await expect(tab('All')).toHaveAttribute('aria-selected', 'true');
  await drag(tab('Add Cash').getByText('Add Cash'), 8);
  await expect(tab('Add Cash')).toHaveAttribute('aria-selected', 'true');

  await page.goto('/language');
  const english = page.getByRole('radio', { name: 'English' });
  const hindi = page.getByRole('radio', { name: 'Hindi' });
  await hindi.click();
  await expect(english).not.toBeChecked();
  await drag(english.getByText('English'), 8);
  await expect(english).toBeChecked();
});

test('a mouse that is dragged over the app selects nothing', async ({ page }) => {
  await page.goto('/');
  await drag(page.getByRole('heading'), 100);
  expect(await page.evaluate(() => getSelection()?.type)).not.toBe('Range');
});
