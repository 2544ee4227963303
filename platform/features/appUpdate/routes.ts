import type { AppUpgradeConfig } from '@/platform/core/remoteConfig/configRecords';
import type { Incomplete } from '@/platform/core/remoteConfig/getConfig';

interface AppUpdateParams {
  /** From the free edition to the cash edition. */
  appUpgradeFlow?: boolean;
  updgradeConfig?: Incomplete<AppUpgradeConfig>;
  isAutoDownload?: boolean;
  /** Who has opened the screen, for the reports. */
  source?: string;
}

declare global {
  namespace ReactNavigation {
    interface RootParamList {
      AppUpdate: AppUpdateParams | undefined;
    }
  }
}
