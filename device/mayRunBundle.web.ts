/** Whether the running scripts may come from an over-the-air update, which the page's service worker serves. */
export const mayRunBundle = (): boolean => Boolean(navigator.serviceWorker?.controller);
