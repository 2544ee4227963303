/** The native module may add fields, which are passed on to analytics. */
export interface PerformanceMeasurement {
  /** In megabytes. */
  usedRam: number;
  [field: string]: unknown;
}
export interface PerformanceStats {
  /** Starts the measurements. The flag belongs to the native module; the app always passes false. */
  start(flag?: boolean): void;
  stop(): void;
  addListener(listener: (stats: PerformanceMeasurement) => void): { remove(): void };
}
