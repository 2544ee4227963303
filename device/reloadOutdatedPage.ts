/**
 * Does nothing on phones, where all scripts are part of the app. A browser loads some of them later, and must reload the
 * page if they have disappeared from the server with an update.
 */
export async function reloadOutdatedPage(_mayReload: () => boolean) {}
