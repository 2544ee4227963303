import { FirebaseProvider } from '../analytics/FirebaseProvider';
import type { DynamicLinkConfig } from '../registry/TorvexPlatform';
import { getConfig } from '../remoteConfig/getConfig';
import { remoteConfigConstants } from '../remoteConfig/remoteConfigConstants';
import { isFreeApp } from '../utils/editions';

/**
 * Creates a link to share, such as an invitation. It opens the app, or a page to install it from. If the settings say
 * so, a link from the free edition offers the cash edition for installation.
 */
export function generateDynamicLink(link: string, settings: DynamicLinkConfig): Promise<string> {
  const { paidFallBackURL } = settings;
  const shouldOfferPaidApp = isFreeApp() && getConfig(remoteConfigConstants.APP_UPGRADE_CONFIG)?.toPaidAppRedirection;
  const config = shouldOfferPaidApp && paidFallBackURL ? { ...settings, fallBackURL: paidFallBackURL } : settings;
  return FirebaseProvider.generateDynamicLink(link, config);
}
