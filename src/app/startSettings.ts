let started: Promise<void> | undefined;

/**
 * Brings the built-in settings and asks the servers for newer ones. Done once the built-in ones are in force: screens of
 * the game wait for that, the first screen does not.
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
