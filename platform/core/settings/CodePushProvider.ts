import { bundles } from '@/device/bundles';
import { observable } from '@/device/observable';

// Tells the app which JavaScript bundle is running. `features/appUpdate` downloads and installs new ones.

interface BundleMetaData {
  /** The bundle's version, such as "v9". */
  label: string;
}

let runningBundle: BundleMetaData | undefined;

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
    runningBundle ??= await bundles.running().catch(() => undefined);
    return runningBundle;
  },
};
