import { inBrowser, isLocalPage } from './system';

/**
 * Whether the app runs in a browser on a public website, where it updates by reloading the page. On a developer's
 * machine, the browser app instead simulates a phone's updates, from a store or as packages.
 */
export const isPublicWebsite = (): boolean => inBrowser && !isLocalPage;
