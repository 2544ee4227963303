/** Such scripts are served by the page's own worker. */
export const hasBundle = (): boolean => Boolean(navigator.serviceWorker?.controller);
