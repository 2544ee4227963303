import { ConfigVantor } from '@/platform/core/remoteConfig/ConfigVantor';
import type { AppUpgradeConfig } from '@/platform/core/remoteConfig/configRecords';
import { getConfig } from '@/platform/core/remoteConfig/getConfig';
import { remoteConfigConstants } from '@/platform/core/remoteConfig/remoteConfigConstants';

/** How the cash edition is offered. What the servers leave out counts as built in. */
export const upgradeConfig = () =>
  ({
    ...ConfigVantor.getBuiltIn(remoteConfigConstants.APP_UPGRADE_CONFIG),
    ...getConfig(remoteConfigConstants.APP_UPGRADE_CONFIG),
  }) as AppUpgradeConfig;
