import type { AppUpgradeConfig } from '@/platform/core/remoteConfig/configRecords';
import type { Incomplete } from '@/platform/core/remoteConfig/getConfig';

interface AppUpdateParams {
  /** From the free edition to the cash edition. */
  appUpgradeFlow?: boolean;
  updgradeConfig?: Incomplete<AppUpgradeConfig>;
  isAutoDownload?: boolean;
  /** Who has opened the screen, for the reports. */
  source?: string;
  /** Of the package that is to be installed, if it is there. */
  apkPath?: string;
  /** By the card of a game that needs a newer version. */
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
