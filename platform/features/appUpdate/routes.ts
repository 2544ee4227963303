import type { AppUpgradeConfig } from '@/platform/core/remoteConfig/configRecords';
import type { Incomplete } from '@/platform/core/remoteConfig/getConfig';

interface AppUpdateParams {
  /** The upgrade from the free edition to the cash edition. */
  appUpgradeFlow?: boolean;
  updgradeConfig?: Incomplete<AppUpgradeConfig>;
  isAutoDownload?: boolean;
  /** What opened the screen, for analytics. */
  source?: string;
  /** The path of the package to install, if it is on the device. */
  apkPath?: string;
  /** Opened from the card of a game that needs a newer version. */
  fromGamesCard?: boolean;
  gameName?: string;
  onDismiss?: () => void;
}

declare global {
  namespace ReactNavigation {
    interface RootParamList {
      AppUpdate: AppUpdateParams | undefined;
    }
  }
}
