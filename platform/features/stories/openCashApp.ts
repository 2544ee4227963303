import { openAdLink } from '@/platform/core/deviceUtils/deviceQueries';
import { navigate } from '@/platform/core/navigation';
import { AppUpdateRoutes } from '@/platform/core/routes/PlatformRoutes';
import { safeExternalUrl } from '@/platform/core/utils/safeExternalUrl';
import { trackCashAppOpening } from './events';
import { upgradeConfig } from './upgradeConfig';

/** Opens a link to the cash edition outside the app, unless its URL is unsafe. `onOpened` is called if that worked. */
export function openCashAppLink(link: string | undefined, onOpened?: () => void) {
  const address = link && safeExternalUrl(link);
  if (address) void openAdLink(address, onOpened);
}

interface Options {
  onOpened?: () => void;
  /** Where the player comes from, as the update screen names it in analytics. */
  updateSource?: string;
}

/** Leads to the cash edition: through the update screen, or with `link`. `source` names the advert in analytics. */
export function openCashApp(source: string, link: string | undefined, options: Options = {}) {
  const { onOpened, updateSource = 'AdModal' } = options;
  trackCashAppOpening(source);
  const config = upgradeConfig();
  if (config.enableRedirection) {
    navigate(AppUpdateRoutes.APP_UPDATE.mobileRoute, {
      isAutoDownload: false,
      appUpgradeFlow: true,
      updgradeConfig: config,
      source: updateSource,
    });
    return onOpened?.();
  }
  openCashAppLink(link, onOpened);
}
