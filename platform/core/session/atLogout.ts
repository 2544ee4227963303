type Cleanup = () => unknown;

const cleanups: Cleanup[] = [];

/**
 * Registers a function that clears user data. Call it next to where the data is kept. It runs after every logout, once
 * the store is updated, and before another user signs in if the session ended without a logout.
 */
export function atLogout(cleanUp: Cleanup) {
  // Newest first, because a newer function may still need data that older ones clear.
  cleanups.unshift(cleanUp);
}

/** Starts all functions at once, before anything of the next user can arrive. A failure doesn't stop the others. */
export async function clearUserState(onFailure: (error: unknown) => void) {
  await Promise.all(cleanups.map(async (cleanUp) => cleanUp()).map((finished) => finished.catch(onFailure)));
}
