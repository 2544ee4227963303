export interface DeviceInfo {
  appName: string;
  packageId: string;
  versionName: string;
  buildNumber: string;
  osName: string;
  osVersion: string;
  /** Android's API level. Browsers return that of a recent phone. */
  apiLevel: number;
  manufacturer: string;
  model: string;
  deviceName: string;
  totalMemoryBytes: number;
}
