import { ConfigVantor } from '@/platform/core/remoteConfig/ConfigVantor';
import type { AppUpgradeConfig } from '@/platform/core/remoteConfig/configRecords';
import { getConfig } from '@/platform/core/remoteConfig/getConfig';
import { remoteConfigConstants } from '@/platform/core/remoteConfig/remoteConfigConstants';

/** Returns how the cash edition is advertised. Built-in values replace those that the server leaves out. */
export const upgradeConfig = () =>
  ({
    ...ConfigVantor.getBuiltIn(remoteConfigConstants.APP_UPGRADE_CONFIG),
    ...getConfig(remoteConfigConstants.APP_UPGRADE_CONFIG),
  }) as AppUpgradeConfig;
