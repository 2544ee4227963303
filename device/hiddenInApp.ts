/** Parts of the site's pages that the app hides: the link to download it, and the title, which its header shows. */
export const HIDDEN_IN_APP = '.mobile-download-btn, .page-title';
