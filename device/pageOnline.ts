import { inBrowser, isLocalPage } from './system';

/**
 * Whether this is a page on a site, which gets its next version by loading anew. On a computer of our own the local server
 * also plays the phone's store, and has packages for a page.
 */
export const isPageOnline = (): boolean => inBrowser && !isLocalPage;
