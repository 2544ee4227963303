import { FirebaseProvider } from '../analytics/FirebaseProvider';
import type { DynamicLinkConfig } from '../registry/TorvexPlatform';
import { getConfig } from '../remoteConfig/getConfig';
import { remoteConfigConstants } from '../remoteConfig/remoteConfigConstants';
import { isFreeApp } from '../utils/editions';

/** Creates a link to share. Without the app, it opens a page to install it, or the cash edition if so configured. */
export function generateDynamicLink(link: string, settings: DynamicLinkConfig): Promise<string> {
  const { paidFallBackURL } = settings;
  const shouldOfferPaidApp = isFreeApp() && getConfig(remoteConfigConstants.APP_UPGRADE_CONFIG)?.toPaidAppRedirection;
  const config = shouldOfferPaidApp && paidFallBackURL ? { ...settings, fallBackURL: paidFallBackURL } : settings;
  return FirebaseProvider.generateDynamicLink(link, config);
}
