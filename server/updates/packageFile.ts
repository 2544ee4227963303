const PACKAGE_BYTES = 3_000_000;

/**
 * Returns what the local server offers as the Android package of the app. It is not a real one: browsers simulate the
 * installation, for which they read the first line. The rest makes the download long enough to show its progress.
 */
export const packageFile = (version: string) =>
  Buffer.from(`${JSON.stringify({ packageId: 'com.vevo.quorvane', version })}\n`.padEnd(PACKAGE_BYTES, version));
