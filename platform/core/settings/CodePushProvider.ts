import { observable } from '@/device/observable';

interface BundleMetaData {
  label: string;
}

/** Asks the over-the-air update service which bundle is running. */
type BundleReader = () => Promise<BundleMetaData | undefined>;

let readBundle: BundleReader | undefined;
let running: BundleMetaData | undefined;

/** Called by the update feature. Until then, the app counts as running its built-in bundle. */
export const setBundleReader = (reader: BundleReader) => {
  readBundle = reader;
};

/** The service's states, as named in analytics. */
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
  /** Returns the running over-the-air bundle, if any. A result is cached; after a failure, the next call asks again. */
  async getCurrentUpdateMetaData(): Promise<BundleMetaData | undefined> {
    running ??= await readBundle?.().catch(() => undefined);
    return running;
  },
};
