import type { AppUpgradeConfig } from '@/platform/core/remoteConfig/configRecords';
import type { Incomplete } from '@/platform/core/remoteConfig/getConfig';

/** The parameters of the update screen, `MandatoryUpdate`. */
interface AppUpdateParams {
  /** Whether the screen offers the cash edition to a player of the free edition, instead of an update. */
  appUpgradeFlow?: boolean;
  updgradeConfig?: Incomplete<AppUpgradeConfig>;
  /** Whether the package has been downloaded in the background. For analytics. */
  isAutoDownload?: boolean;
  /** What opened the screen, for analytics. */
  source?: string;
  // Set by `handleCardUpdates` for the card of a game that needs a newer version. The screen doesn't use them so far.
  apkPath?: string;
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
