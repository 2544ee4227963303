import { inBrowser, isLocalPage } from './system';

/**
 * Whether this is a page on a public site, which updates by reloading. On a developer's machine, the local server also
 * simulates the phone's store and offers packages to the page.
 */
export const isPageOnline = (): boolean => inBrowser && !isLocalPage;
