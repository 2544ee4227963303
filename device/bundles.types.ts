/** New scripts for the installed app, which need no new installation. */
export interface BundlePackage {
  /** The bundle's name, such as "v12". */
  label: string;
  /** The version of the installed app that the bundle is for; any version if it is missing. */
  appVersion?: string;
  /** Additional data from the publisher, as JSON. */
  description?: string;
  packageSize: number;
  isMandatory?: boolean;
  isPending?: boolean;
  /** Whether it was installed before and the app failed to start with it. */
  failedInstall: boolean;
  failures?: { times: number; lastAt: number };
}

/** The event with which the host app's module reports `DownloadedBytes`: a native callback can be called only once. */
export const BUNDLE_PROGRESS_EVENT = 'BundleProgress';

interface DownloadedBytes {
  receivedBytes: number;
  totalBytes: number;
}

/** The over-the-air update service. It only accepts bundles that our publisher has signed. Every call may fail. */
export interface Bundles {
  /** The running bundle; undefined for the scripts that the app was built with. */
  running(): Promise<{ label: string } | undefined>;
  /** Looks for a newer bundle than the running one. */
  check(): Promise<BundlePackage | undefined>;
  download(bundle: BundlePackage, onProgress?: (bytes: DownloadedBytes) => void): Promise<void>;
  /** Replaces the running bundle when the app restarts, or returns after this time in the background. */
  install(bundle: BundlePackage, minimumBackgroundSeconds: number): Promise<void>;
  restart(): void;
  /** Reports that the app has started. Without this call, the next start goes back to the last bundle that made it. */
  notifyReady(): Promise<void>;
}
