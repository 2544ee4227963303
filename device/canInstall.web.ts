/** Only the local server has packages for a page. Those online are the phones'. */
export const canInstall = (): boolean => ['localhost', '127.0.0.1'].includes(window.location.hostname);
