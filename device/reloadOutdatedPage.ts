/** After an update, the server may lack the scripts of a page opened before it. A phone has them all already. */
export async function reloadOutdatedPage(_mayReload: () => boolean) {}
