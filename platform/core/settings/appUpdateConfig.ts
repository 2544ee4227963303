import { deviceInfo } from '@/device/deviceInfo';
import { isFreeApp, isIos, isPaidPlaystoreFlavour } from '../utils/editions';
import { validFields } from '../utils/validFields';

// When to offer or require an update, and what the update screens show: a public file with one block per edition. The
// models below contain a sample value for each setting: `validFields` accepts only values of the same types.

/** The addresses of an Android package (APK) and of the text file with its MD5 hash. */
const PACKAGE_MODEL = { apk: '', hash: '' };
/** The package's addresses by processor type. */
export type PackageAddresses = Partial<Record<'_32Bit' | '_64Bit', Partial<typeof PACKAGE_MODEL>>>;

/** The update screen, on which the free edition also offers the cash edition. */
const SCREEN_MODEL = {
  logo: '',
  heading: '',
  subheading: '',
  features: [''],
  appId: '',
  downloadButton: '',
  installButton: '',
  launchButton: '',
  apkAndHashDownloadUrls: { _32Bit: PACKAGE_MODEL, _64Bit: PACKAGE_MODEL },
  apkFallbackDownloadUrl: '',
};
type UpdateScreenConfig = Partial<Omit<typeof SCREEN_MODEL, 'apkAndHashDownloadUrls'>> & {
  apkAndHashDownloadUrls?: PackageAddresses;
};

/** The update settings of one edition. Versions are strings. */
interface UpdateBlock extends UpdateScreenConfig {
  // The website's edition.
  latestApkVersion?: string;
  /** Older versions must be updated. */
  mandatoryUpdateVersion?: string;
  /** The age in weeks from which a build must be updated. */
  appUpdateTimeLimit?: number;
  /** In megabytes. */
  minSpaceRequiredToInstallApk?: number;
  /** Offers an optional update in a popup, otherwise in a strip. */
  showFeaturePopup?: boolean;
  /** What is new, on the screen for mandatory updates. */
  newReleaseFeatures?: string[];
  newReleaseFeaturesSoftUpdate?: string[];

  // The editions from app stores.
  /** Older versions are offered an update. On iPhones, `currentVersion` decides that. */
  flexibleUpdateMinVersion?: string;
  /** Older versions must be updated. */
  immediateUpdateMinVersion?: string;
  playStoreLatestAppVersion?: string;
  /** The latest version for iPhones. */
  currentVersion?: string;
  iosAppstoreUrl?: string;
  /** Offers an optional update in a popup, otherwise in a strip. */
  showFeatureFlexiblePopUp?: boolean;
  flexibleUpdateHighlights?: string[];
  immediateUpdateHighlights?: string[];

  // All editions.
  /** The routes on which an optional update may be offered. */
  showUpdateInScreens?: string[];
  /** Users whose over-the-air bundle is at least this new are not offered an update. */
  flexibleCodePushVersion?: string;
  /** Users whose over-the-air bundle is at least this new may have a version below the minimum. */
  mandatoryCodePushVersion?: string;
  /** The heading above the free games in the lobby, although it has nothing to do with updates. */
  gameConfig?: { lobbyHeader?: string };
  // Images that replace the built-in ones.
  flexibleUpdatePopUpImgUrl?: string;
  flexibleUpdateImgUrl?: string;
  immediateUpdateImgUrl?: string;
  serverUpdateImgUrl?: string;
  featurePopupImage?: string;
  // Currently unused.
  apkDownloadUrl?: string;
  ignoreMandatoryUpdatesInScreens?: string[];
}

type UpdateConfigType = 'freeAppData' | 'playstoreData' | 'iosAppData' | 'webSiteAppData';
export type UpdateBlocks = Partial<Record<UpdateConfigType, UpdateBlock>>;

export interface AppUpdateConfig extends UpdateBlock {
  installedApkVersion?: string;
  /** The label of the running over-the-air bundle. */
  installedCodePushVersion?: string;
}

const DEFAULT_HIGHLIGHTS = ['Latest Features', 'Performance', 'Bug fixes'];

const STORE_BLOCK: UpdateBlock = {
  flexibleUpdateMinVersion: '0',
  immediateUpdateMinVersion: '0',
  showFeatureFlexiblePopUp: true,
  showUpdateInScreens: ['home'],
  flexibleUpdateHighlights: DEFAULT_HIGHLIGHTS,
  immediateUpdateHighlights: DEFAULT_HIGHLIGHTS,
};

/** Used until the update file has loaded. */
export const DEFAULT_APP_CONFIG: Record<UpdateConfigType, UpdateBlock> = {
  webSiteAppData: {
    latestApkVersion: '1.0',
    mandatoryUpdateVersion: '0',
    apkDownloadUrl: '',
    newReleaseFeatures: ['Latest features', 'Improvements', 'Bug Fixes'],
    appUpdateTimeLimit: 12,
    minSpaceRequiredToInstallApk: 800,
    showFeaturePopup: true,
    showUpdateInScreens: ['home'],
    ignoreMandatoryUpdatesInScreens: ['GameDetails'],
    newReleaseFeaturesSoftUpdate: DEFAULT_HIGHLIGHTS,
    // Not shown in this edition.
    flexibleUpdateHighlights: DEFAULT_HIGHLIGHTS,
  },
  playstoreData: STORE_BLOCK,
  iosAppData: { currentVersion: '0', ...STORE_BLOCK },
  freeAppData: STORE_BLOCK,
};

const BLOCK_MODEL: Required<UpdateBlock> = {
  ...SCREEN_MODEL,
  playStoreLatestAppVersion: '',
  latestApkVersion: '',
  mandatoryUpdateVersion: '',
  apkDownloadUrl: '',
  newReleaseFeatures: [''],
  appUpdateTimeLimit: 0,
  minSpaceRequiredToInstallApk: 0,
  showFeaturePopup: true,
  showUpdateInScreens: [''],
  ignoreMandatoryUpdatesInScreens: [''],
  newReleaseFeaturesSoftUpdate: [''],
  flexibleUpdateHighlights: [''],
  immediateUpdateHighlights: [''],
  flexibleUpdateMinVersion: '',
  immediateUpdateMinVersion: '',
  showFeatureFlexiblePopUp: true,
  currentVersion: '',
  flexibleCodePushVersion: '',
  mandatoryCodePushVersion: '',
  gameConfig: { lobbyHeader: '' },
  iosAppstoreUrl: '',
  flexibleUpdatePopUpImgUrl: '',
  flexibleUpdateImgUrl: '',
  immediateUpdateImgUrl: '',
  serverUpdateImgUrl: '',
  featurePopupImage: '',
};

/** Drops invalid values, because every device reads them: a mistake in the file must not lock everyone out. */
export const parseUpdateBlocks = (blocks: unknown): UpdateBlocks =>
  validFields(
    { freeAppData: BLOCK_MODEL, playstoreData: BLOCK_MODEL, iosAppData: BLOCK_MODEL, webSiteAppData: BLOCK_MODEL },
    blocks,
  ) ?? {};

/** Returns the name of the block that applies to this build. */
export function getUpdateConfigType(): UpdateConfigType {
  if (isFreeApp()) return 'freeAppData';
  if (isPaidPlaystoreFlavour()) return 'playstoreData';
  return isIos() ? 'iosAppData' : 'webSiteAppData';
}

export const appUpdateConfigOf = (blocks: UpdateBlocks): AppUpdateConfig => ({
  installedApkVersion: deviceInfo().versionName,
  ...blocks[getUpdateConfigType()],
});
