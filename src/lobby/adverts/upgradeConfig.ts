import { getConfig, remoteConfigConstants } from '@/platform';
import { appUpgradeConfig } from '@/src/core/configDefaults/appUpgradeConfig';

/** How the cash edition is offered. What the servers leave out counts as built in. */
export const upgradeConfig = () => ({
  ...appUpgradeConfig,
  ...getConfig(remoteConfigConstants.APP_UPGRADE_CONFIG),
});
