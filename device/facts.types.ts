export interface DeviceFacts {
  appName: string;
  packageId: string;
  versionName: string;
  buildNumber: string;
  osName: string;
  osVersion: string;
  /** Android's API level; the browser answers as a recent phone. */
  apiLevel: number;
  manufacturer: string;
  model: string;
  deviceName: string;
  totalMemoryBytes: number;
}
