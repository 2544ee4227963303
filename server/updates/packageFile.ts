const PACKAGE_BYTES = 3_000_000;

/** No real package: the browser's installer reads the first line, and the rest has its weight. */
export const packageFile = (version: string) =>
  Buffer.from(`${JSON.stringify({ packageId: 'com.vevo.quorvane', version })}\n`.padEnd(PACKAGE_BYTES, version));
