/** After an update, the server may lack the scripts of a page opened before it. A phone has the whole app at once. */
export async function renewOldPage(_mayGo: () => boolean) {}
