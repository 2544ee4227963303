import type { Locator } from '@playwright/test';
import type { Page } from './test';

/** Home is open: its tabs can be seen. */
export const home = (page: Page) => page.getByRole('tab', { name: 'Home' });

/**
 * Waits for a message that goes by itself. Begin it before the press that brings the message: on a busy machine the
 * test may be slower than the message, and the page itself misses none.
 */
export const message = (page: Page, text: string) =>
  page.evaluate(
    (wanted) =>
      new Promise<void>((resolve) => {
        const look = () => {
          if (!document.body.textContent?.includes(wanted)) return;
          observer.disconnect();
          resolve();
        };
        const observer = new MutationObserver(look);
        observer.observe(document.body, { childList: true, subtree: true, characterData: true });
        look();
      }),
    text,
  );

/** The player turns to another app or tab, or comes back. */
export const putAway = (page: Page, isAway: boolean) =>
  page.evaluate((away) => {
    Object.defineProperty(document, 'visibilityState', { configurable: true, value: away ? 'hidden' : 'visible' });
    document.dispatchEvent(new Event('visibilitychange'));
  }, isAway);

/** Whether the app would begin anew in a window that was turned. */
export const mayRestart = (page: Page) =>
  page.evaluate(() => dispatchEvent(new Event('restart', { cancelable: true })));

/** What a finger does at the top of a page that loads again so. */
export const pullDown = (place: Locator) =>
  place.evaluate((target) => {
    const touch = (type: string, clientY: number) => {
      const touches = [new Touch({ identifier: 1, target, clientX: 100, clientY })];
      target.dispatchEvent(new TouchEvent(type, { bubbles: true, touches: type === 'touchend' ? [] : touches }));
    };
    touch('touchstart', 100);
    touch('touchmove', 300);
    touch('touchend', 300);
  });

export const openMenu = (page: Page) => page.getByRole('button', { name: 'Menu' }).click();

export async function logOut(page: Page) {
  await openMenu(page);
  await page.getByRole('button', { name: 'Logout' }).click();
}
