/** What the app hides in our website's pages: the link to download it, and the title, which is in the app's header. */
export const HIDDEN_IN_APP = '.mobile-download-btn, .page-title';
