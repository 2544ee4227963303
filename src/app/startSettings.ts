let started: Promise<void> | undefined;

/**
 * Loads the app's settings, once: first the built-in ones, then newer ones from the servers. Resolves when the built-in
 * ones apply. Home waits for that; the login screen doesn't need them.
 */
export function startSettings(): Promise<void> {
  started ??= import('./initRemoteConfig').then(
    ({ initRemoteConfig }) => void initRemoteConfig(),
    (error) => {
      started = undefined;
      throw error;
    },
  );
  return started;
}
