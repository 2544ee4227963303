import { openLink } from '@/device/links';
import { inBrowser } from '@/device/system';
import { getPlaystoreLink } from '@/platform/core/deviceUtils/deviceQueries';
import { TorvexPlatform } from '@/platform/core/registry/TorvexPlatform';
import { hostUrl } from '@/platform/core/utils/urls';
import { showMessageHandler } from '@/platform/core/utils/userMessages';
import { languagesJson } from '@/platform/i18n/languagesJson';
import { updateSettings } from './versionChecks';

/** Nobody is left with a button that does nothing: where the phone cannot open the page, the address is told. */
async function openPage(...addresses: (string | undefined)[]) {
  const known = addresses.filter((address): address is string => Boolean(address));
  for (const address of known) if (await openLink(address)) return;
  const failure = languagesJson.getValue('errorMessage', 'error');
  showMessageHandler({ title: [failure, known.at(-1)].filter(Boolean).join(': ') });
}

/** The page from which the package can be had by hand. */
export const downloadAppFromBrowser = (url?: string) =>
  openPage(url || updateSettings().apkFallbackDownloadUrl, `${hostUrl()}/get-app`);

/** A browser cannot call the store itself, only its page on the web. */
export const openStorePage = () =>
  openPage(inBrowser ? '' : getPlaystoreLink(), TorvexPlatform.getDynamicLinkConfig()?.fallBackURL);

export const openAppStore = () =>
  openPage(updateSettings().iosAppstoreUrl, TorvexPlatform.getDynamicLinkConfig()?.fallBackURLIos);
