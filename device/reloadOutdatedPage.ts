/** Only needed in browsers, which load some scripts later: an update may have removed them from the server. */
export async function reloadOutdatedPage(_mayReload: () => boolean) {}
