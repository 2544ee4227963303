/** New scripts for the installed app, without a new installation. */
export interface BundlePackage {
  /** Names them: "v12". */
  label: string;
  /** The version of the installed app that they are for; every one when it is missing. */
  appVersion?: string;
  /** What their publisher says about them, as JSON. */
  description?: string;
  packageSize: number;
  isMandatory?: boolean;
  isPending?: boolean;
  /** They were installed before, and the app did not start with them. */
  failedInstall: boolean;
  failures?: { times: number; lastAt: number };
}

/** By it the host app's module tells `DownloadedBytes`: a callback of its own may be called only once. */
export const BUNDLE_PROGRESS_EVENT = 'BundleProgress';

interface DownloadedBytes {
  receivedBytes: number;
  totalBytes: number;
}

/** The over-the-air service. It takes only what our publisher has signed. Each call may fail. */
export interface Bundles {
  /** What runs now; undefined for the scripts that the app was built with. */
  running(): Promise<{ label: string } | undefined>;
  /** Newer ones than those that run. */
  check(): Promise<BundlePackage | undefined>;
  download(bundle: BundlePackage, onProgress?: (bytes: DownloadedBytes) => void): Promise<void>;
  /** They take the place of the old ones when the app comes back after so long in the background, or starts anew. */
  install(bundle: BundlePackage, minimumBackgroundSeconds: number): Promise<void>;
  restart(): void;
  /** The app has started. Without this word the next start goes back to the last scripts that gave it. */
  notifyReady(): Promise<void>;
}
