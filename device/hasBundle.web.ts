/** Over-the-air bundles are served by the page's service worker. */
export const hasBundle = (): boolean => Boolean(navigator.serviceWorker?.controller);
