import { inBrowser, isLocalPage } from './system';

/** A public website updates by reloading. On a developer's machine, the browser app simulates a phone's updates. */
export const isPublicWebsite = (): boolean => inBrowser && !isLocalPage;
