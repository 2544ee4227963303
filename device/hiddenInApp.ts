/** What a page of the site has for the browser alone: the app is what it offers, and its header has the title. */
export const HIDDEN_IN_APP = '.mobile-download-btn, .page-title';
