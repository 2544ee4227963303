/** An over-the-air update: new JavaScript for the installed app, which needs no update from a store. */
export interface BundlePackage {
  /** The bundle's name, such as "v12". */
  label: string;
  /** The version of the installed app that the bundle is for; any version if it is missing. */
  appVersion?: string;
  /** Additional data from the publisher, as JSON. */
  description?: string;
  /** In bytes. */
  packageSize: number;
  isMandatory?: boolean;
  /** Whether the bundle is installed, but has not been started yet. */
  isPending?: boolean;
  /** Whether this bundle was installed before, and the app failed to start with it. */
  failedInstall: boolean;
  /** How often that has happened, and when it did last. */
  failures?: { times: number; lastAt: number };
}

/** The event with which the native module reports `DownloadedBytes`: a native callback can be called only once. */
export const BUNDLE_PROGRESS_EVENT = 'BundleProgress';

interface DownloadedBytes {
  receivedBytes: number;
  totalBytes: number;
}

/** Over-the-air updates. Only bundles that our publisher has signed are accepted. Every call may fail. */
export interface Bundles {
  /** The running bundle; undefined for the scripts that the app was built with. */
  running(): Promise<{ label: string } | undefined>;
  /** Returns the published bundle, unless it is already installed. */
  check(): Promise<BundlePackage | undefined>;
  download(bundle: BundlePackage, onProgress?: (bytes: DownloadedBytes) => void): Promise<void>;
  /** Takes effect at the next start or, on phones, when the app returns after this time in the background. */
  install(bundle: BundlePackage, minimumBackgroundSeconds: number): Promise<void>;
  restart(): void;
  /** Reports that the app works. Otherwise the next start returns to the last bundle that worked. */
  notifyReady(): Promise<void>;
}
