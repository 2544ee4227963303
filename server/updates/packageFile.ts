const PACKAGE_BYTES = 3_000_000;

/** Not a real package: browsers simulate the installation and read its first line. The rest makes the download last. */
export const packageFile = (version: string) =>
  Buffer.from(`${JSON.stringify({ packageId: 'com.vevo.quorvane', version })}\n`.padEnd(PACKAGE_BYTES, version));
