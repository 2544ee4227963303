/** What the app hides in our website's pages: the link to download it, and the title, which its own header shows. */
export const HIDDEN_IN_APP = '.mobile-download-btn, .page-title';
