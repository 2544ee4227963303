import { deviceFacts } from '@/device/facts';
import { isFreeApp, isIos, isPaidPlaystoreFlavour } from '../utils/editions';
import { fitted } from '../utils/fitted';

/** A package, and the text file with its MD5. */
const PACKAGE_FILES = { apk: '', hash: '' };
/** By the processors that they are built for. */
export type PackageAddresses = Partial<Record<'_32Bit' | '_64Bit', Partial<typeof PACKAGE_FILES>>>;

/** What the update screen shows, for an update as well as for the way to the cash edition. */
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

/** What one edition is told about updates. Version fields are texts. */
interface UpdateBlock extends UpdateScreenConfig {
  /** Of the edition from the phone's store. */
  playStoreLatestAppVersion?: string;
  latestApkVersion?: string;
  mandatoryUpdateVersion?: string;
  apkDownloadUrl?: string;
  newReleaseFeatures?: string[];
  /** In weeks: a build older than this must be updated. */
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
  // Pictures in place of our own.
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
  /** Label of the running over-the-air bundle. */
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

/** In force until the update file has come. */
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

/** The public file reaches every phone: one slip in it must not close the app for everybody. */
export const updateBlocksIn = (file: unknown): UpdateBlocks =>
  fitted({ freeAppData: MODEL, playstoreData: MODEL, iosAppData: MODEL, webSiteAppData: MODEL }, file) ?? {};

/** Which edition's block counts for this build. */
export function getUpdateConfigType(): UpdateConfigType {
  if (isFreeApp()) return 'freeAppData';
  if (isPaidPlaystoreFlavour()) return 'playstoreData';
  return isIos() ? 'iosAppData' : 'webSiteAppData';
}

export const appUpdateConfigOf = (blocks: UpdateBlocks): AppUpdateConfig => ({
  installedApkVersion: deviceFacts().versionName,
  ...blocks[getUpdateConfigType()],
});
