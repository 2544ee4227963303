let started: Promise<void> | undefined;

/**
 * Loads the built-in settings, then requests newer ones from the servers. Resolves when the built-in ones apply: the
 * game's screens wait for that, the first screen does not.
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
