import { deviceInfo } from '@/device/deviceInfo';
import { isFreeApp, isIos, isPaidPlaystoreFlavour } from '../utils/editions';
import { validFields } from '../utils/validFields';

/** A package, and the text file with its MD5 hash. */
const PACKAGE_FILES = { apk: '', hash: '' };
/** By processor type. */
export type PackageAddresses = Partial<Record<'_32Bit' | '_64Bit', Partial<typeof PACKAGE_FILES>>>;

/** The contents of the update screen, which is also used to offer the cash edition. */
const SCREEN = {
  logo: '',
  heading: '',
  subheading: '',
  features: [''],
  appId: '',
  downloadButton: '',
  installButton: '',
  launchButton: '',
  apkAndHashDownloadUrls: { _32Bit: PACKAGE_FILES, _64Bit: PACKAGE_FILES },
  apkFallbackDownloadUrl: '',
};
type UpdateScreenConfig = Partial<Omit<typeof SCREEN, 'apkAndHashDownloadUrls'>> & {
  apkAndHashDownloadUrls?: PackageAddresses;
};

/** The update settings of one edition. Versions are strings. */
interface UpdateBlock extends UpdateScreenConfig {
  /** For the edition from the device's app store. */
  playStoreLatestAppVersion?: string;
  latestApkVersion?: string;
  mandatoryUpdateVersion?: string;
  apkDownloadUrl?: string;
  newReleaseFeatures?: string[];
  /** In weeks. Older builds must be updated. */
  appUpdateTimeLimit?: number;
  /** In megabytes. */
  minSpaceRequiredToInstallApk?: number;
  showFeaturePopup?: boolean;
  showUpdateInScreens?: string[];
  ignoreMandatoryUpdatesInScreens?: string[];
  newReleaseFeaturesSoftUpdate?: string[];
  flexibleUpdateHighlights?: string[];
  immediateUpdateHighlights?: string[];
  flexibleUpdateMinVersion?: string;
  immediateUpdateMinVersion?: string;
  showFeatureFlexiblePopUp?: boolean;
  currentVersion?: string;
  flexibleCodePushVersion?: string;
  mandatoryCodePushVersion?: string;
  gameConfig?: { lobbyHeader?: string };
  iosAppstoreUrl?: string;
  // Images that replace the built-in ones.
  flexibleUpdatePopUpImgUrl?: string;
  flexibleUpdateImgUrl?: string;
  immediateUpdateImgUrl?: string;
  serverUpdateImgUrl?: string;
  featurePopupImage?: string;
}

type UpdateConfigType = 'freeAppData' | 'playstoreData' | 'iosAppData' | 'webSiteAppData';
export type UpdateBlocks = Partial<Record<UpdateConfigType, UpdateBlock>>;

export interface AppUpdateConfig extends UpdateBlock {
  installedApkVersion?: string;
  /** The label of the running over-the-air bundle. */
  installedCodePushVersion?: string;
}

const HIGHLIGHTS = ['Latest Features', 'Performance', 'Bug fixes'];

const STORE_BLOCK: UpdateBlock = {
  flexibleUpdateMinVersion: '0',
  immediateUpdateMinVersion: '0',
  showFeatureFlexiblePopUp: true,
  showUpdateInScreens: ['home'],
  flexibleUpdateHighlights: HIGHLIGHTS,
  immediateUpdateHighlights: HIGHLIGHTS,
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
    newReleaseFeaturesSoftUpdate: HIGHLIGHTS,
    flexibleUpdateHighlights: HIGHLIGHTS,
  },
  playstoreData: STORE_BLOCK,
  iosAppData: { currentVersion: '0', ...STORE_BLOCK },
  freeAppData: STORE_BLOCK,
};

const MODEL: Required<UpdateBlock> = {
  ...SCREEN,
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

/** Drops invalid values: every device reads this public file, and a mistake in it must not lock everyone out. */
export const parseUpdateBlocks = (file: unknown): UpdateBlocks =>
  validFields({ freeAppData: MODEL, playstoreData: MODEL, iosAppData: MODEL, webSiteAppData: MODEL }, file) ?? {};

/** Returns which edition's settings apply to this build. */
export function getUpdateConfigType(): UpdateConfigType {
  if (isFreeApp()) return 'freeAppData';
  if (isPaidPlaystoreFlavour()) return 'playstoreData';
  return isIos() ? 'iosAppData' : 'webSiteAppData';
}

export const appUpdateConfigOf = (blocks: UpdateBlocks): AppUpdateConfig => ({
  installedApkVersion: deviceInfo().versionName,
  ...blocks[getUpdateConfigType()],
});
