import { observable } from '@/device/observable';

// Tells the app which JavaScript bundle is running. `features/appUpdate` downloads and installs new ones.

interface BundleMetaData {
  /** The bundle's version, such as "v9". */
  label: string;
}

/** Returns undefined while the bundle that was installed with the app is running. */
type BundleReader = () => Promise<BundleMetaData | undefined>;

let readRunningBundle: BundleReader | undefined;
let runningBundle: BundleMetaData | undefined;

/** Called at start-up by the update feature, because the core must not import features. */
export const setBundleReader = (reader: BundleReader) => {
  readRunningBundle = reader;
};

/** The steps and results of an update, as named in analytics. */
type BundleStatus =
  | 'UP_TO_DATE'
  | 'UPDATE_INSTALLED'
  | 'UPDATE_IGNORED'
  | 'UNKNOWN_ERROR'
  | 'CHECKING_FOR_UPDATE'
  | 'AWAITING_USER_ACTION'
  | 'DOWNLOADING_PACKAGE'
  | 'INSTALLING_UPDATE';
export const bundleStatus = observable<BundleStatus | undefined>(undefined);

export const CodePushProvider = {
  /** Returns the running over-the-air bundle, if there is one. After a failure, the next call tries again. */
  async getCurrentUpdateMetaData(): Promise<BundleMetaData | undefined> {
    runningBundle ??= await readRunningBundle?.().catch(() => undefined);
    return runningBundle;
  },
};
