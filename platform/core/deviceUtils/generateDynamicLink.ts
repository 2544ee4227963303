import { FirebaseProvider } from '../analytics/FirebaseProvider';
import type { DynamicLinkConfig } from '../registry/TorvexPlatform';
import { getConfig } from '../remoteConfig/getConfig';
import { remoteConfigConstants } from '../remoteConfig/remoteConfigConstants';
import { isFreeApp } from '../utils/editions';

/** Creates a link to share. In the free edition it can lead people without the app to the cash edition. */
export function generateDynamicLink(link: string, settings: DynamicLinkConfig): Promise<string> {
  const { paidFallBackURL } = settings;
  const toPaidApp = isFreeApp() && getConfig(remoteConfigConstants.APP_UPGRADE_CONFIG)?.toPaidAppRedirection;
  const config = toPaidApp && paidFallBackURL ? { ...settings, fallBackURL: paidFallBackURL } : settings;
  return FirebaseProvider.generateDynamicLink(link, config);
}
