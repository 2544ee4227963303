import { openLink } from '@/device/links';
import { inBrowser } from '@/device/system';
import { getPlaystoreLink } from '@/platform/core/deviceUtils/deviceQueries';
import { TorvexPlatform } from '@/platform/core/registry/TorvexPlatform';
import { hostUrl } from '@/platform/core/utils/urls';
import { showMessageHandler } from '@/platform/core/utils/userMessages';
import { languagesJson } from '@/platform/i18n/languagesJson';
import { updateSettings } from './versionChecks';

/** Opens the first address that works. If none does, shows the last one, so that the button always has an effect. */
async function openPage(...addresses: (string | undefined)[]) {
  const urls = addresses.filter((address): address is string => Boolean(address));
  for (const address of urls) if (await openLink(address)) return;
  const failure = languagesJson.getValue('errorMessage', 'error');
  showMessageHandler({ title: [failure, urls.at(-1)].filter(Boolean).join(': ') });
}

/** Opens the page from which the player can download the app's Android package manually. */
export const downloadAppFromBrowser = (url?: string) =>
  openPage(url || updateSettings().apkFallbackDownloadUrl, `${hostUrl()}/get-app`);

/** Opens the app's page in the Play Store. A browser can only open the store's web page. */
export const openStorePage = () =>
  openPage(inBrowser ? '' : getPlaystoreLink(), TorvexPlatform.getDynamicLinkConfig()?.fallBackURL);

/** Opens the app's page in Apple's App Store. */
export const openAppStore = () =>
  openPage(updateSettings().iosAppstoreUrl, TorvexPlatform.getDynamicLinkConfig()?.fallBackURLIos);
