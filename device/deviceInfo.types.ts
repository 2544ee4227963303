/** Describes the installed app and the phone. A phone that does not provide a value has "" or 0 there. */
export interface DeviceInfo {
  appName: string;
  packageId: string;
  versionName: string;
  buildNumber: string;
  osName: string;
  osVersion: string;
  /** The version of Android's programming interface, such as 34 for Android 14. */
  apiLevel: number;
  manufacturer: string;
  model: string;
  deviceName: string;
  totalMemoryBytes: number;
}
