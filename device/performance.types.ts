export interface PerformanceMeasurement {
  /** In megabytes. */
  usedRam: number;
  [field: string]: unknown;
}
export interface PerformanceStats {
  start(flag?: boolean): void;
  stop(): void;
  addListener(listener: (stats: PerformanceMeasurement) => void): { remove(): void };
}
