// The package has no types. packages.web.ts uses it, which simulates the installation of app packages in a browser.
declare module 'spark-md5' {
  const SparkMD5: { ArrayBuffer: { hash(bytes: ArrayBuffer): string } };
  export default SparkMD5;
}
