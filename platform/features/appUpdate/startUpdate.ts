import { restartApp } from '@/device/lifecycle';
import { openLink } from '@/device/links';
import { inBrowser } from '@/device/system';
import { getPlaystoreLink } from '@/platform/core/deviceUtils/deviceQueries';
import { TorvexPlatform } from '@/platform/core/registry/TorvexPlatform';
import { getUpdateConfigType } from '@/platform/core/settings/appUpdateConfig';
import { hostUrl } from '@/platform/core/utils/urls';
import { updateSettings } from './versionChecks';

function whereToGetIt(): string {
  const source = getUpdateConfigType();
  if (source === 'iosAppData') return TorvexPlatform.getDynamicLinkConfig()?.fallBackURLIos ?? hostUrl();
  if (source === 'webSiteAppData') return updateSettings().apkDownloadUrl || hostUrl();
  return getPlaystoreLink();
}

export function startUpdate() {
  // A page is new each time it loads.
  if (inBrowser) restartApp();
  else void openLink(whereToGetIt());
}
