import type { Locator } from '@playwright/test';
import type { Page } from './test';

/** The "Home" tab, which is visible while the app shows its tabs. */
export const homeTab = (page: Page) => page.getByRole('tab', { name: 'Home' });

/**
 * Waits for a message that disappears automatically. Call it before the press that triggers the message: on a busy
 * machine the test itself may be too slow to see the message, so the page looks for it every 100 ms.
 */
export const waitForMessage = (page: Page, text: string) =>
  page.waitForFunction((wanted) => document.body.textContent?.includes(wanted), text, { polling: 100 });

/** Holds back the requests to this URL until the returned function is called. */
export async function holdBack(page: Page, url: string | RegExp) {
  let release = () => {};
  const isReleased = new Promise<void>((resolve) => {
    release = resolve;
  });
  await page.route(url, async (route) => {
    await isReleased;
    await route.continue();
  });
  return release;
}

/**
 * Loses the response to the next request to this URL, which the server still handles. Don't use `times` for this: the
 * app's next request can get lost, too, if it is sent while Playwright removes a page's last route.
 */
export async function loseResponse(page: Page, url: string) {
  let isLost = false;
  await page.route(url, async (route) => {
    if (isLost) return route.continue();
    isLost = true;
    await route.fetch();
    await route.abort();
  });
}

/** Simulates that the player switches to another app or tab (`isAway`), or comes back. */
export const setInBackground = (page: Page, isAway: boolean) =>
  page.evaluate((away) => {
    Object.defineProperty(document, 'visibilityState', { configurable: true, value: away ? 'hidden' : 'visible' });
    document.dispatchEvent(new Event('visibilitychange'));
  }, isAway);

/** Whether the app currently allows the reload that follows a rotation of the phone. The page asks with this event. */
export const mayRestart = (page: Page) =>
  page.evaluate(() => dispatchEvent(new Event('restart', { cancelable: true })));

/** Simulates the pull-to-refresh gesture. */
export const pullToRefresh = (list: Locator) =>
  list.evaluate((target) => {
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
