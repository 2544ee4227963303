const PACKAGE_BYTES = 3_000_000;

/** Not a real package: the browser's simulated installer reads the first line, and the rest only adds size. */
export const packageFile = (version: string) =>
  Buffer.from(`${JSON.stringify({ packageId: 'com.vevo.quorvane', version })}\n`.padEnd(PACKAGE_BYTES, version));
