type Cleanup = () => unknown;

const cleanups: Cleanup[] = [];
/** Those of them that delete what would stay on the device when the app is closed. */
const deviceCleanups: Cleanup[] = [];

/**
 * Registers a function that clears user data. Call it next to where the data is kept. It runs after every logout, once
 * the store is updated, and before another user signs in if the session ended without a logout. Set
 * `alsoWhenLogoutBegins` for data that would stay on the device if the user closed the app before the server responds.
 */
export function atLogout(cleanUp: Cleanup, { alsoWhenLogoutBegins = false } = {}) {
  // Newest first, because a newer function may still need data that older ones clear.
  cleanups.unshift(cleanUp);
  if (alsoWhenLogoutBegins) deviceCleanups.unshift(cleanUp);
}

type OnFailure = (error: unknown) => void;

/** Starts all functions at once, before anything of the next user can arrive. A failure doesn't stop the others. */
const runAll = (functions: Cleanup[], onFailure: OnFailure) =>
  Promise.all(functions.map(async (cleanUp) => cleanUp()).map((finished) => finished.catch(onFailure)));

export const clearUserState = (onFailure: OnFailure) => runAll(cleanups, onFailure);
export const clearDevice = (onFailure: OnFailure) => runAll(deviceCleanups, onFailure);
