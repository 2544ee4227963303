/**
 * Does nothing on phones, where all scripts are part of the app. A browser loads some of them later, and must reload
 * the page if an update has removed them from the server.
 */
export async function reloadOutdatedPage(_mayReload: () => boolean) {}
