// The package has no types. Browsers use it to check downloaded app packages.
declare module 'spark-md5' {
  const SparkMD5: { ArrayBuffer: { hash(bytes: ArrayBuffer): string } };
  export default SparkMD5;
}
