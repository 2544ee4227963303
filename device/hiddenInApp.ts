/**
 * CSS selector of what the app hides when it shows a page of our website, such as the terms: the link to download the
 * app, and the page's title, which is already in the app's header.
 */
export const HIDDEN_IN_APP = '.mobile-download-btn, .page-title';
