import { openAdLink } from '@/platform/core/deviceUtils/deviceQueries';
import { navigate } from '@/platform/core/navigation';
import { AppUpdateRoutes } from '@/platform/core/routes/PlatformRoutes';
import { safeExternalUrl } from '@/platform/core/utils/safeExternalUrl';
import { ledToCashApp } from './events';
import { upgradeConfig } from './upgradeConfig';

/** Opens the link only if its URL is safe. */
export function openCashAppLink(link: string | undefined, onOpened?: () => void) {
  const address = link && safeExternalUrl(link);
  if (address) void openAdLink(address, onOpened);
}

interface Opening {
  onOpened?: () => void;
  /** The `source` that is passed to the update screen. */
  opener?: string;
}

/** Takes the player from the free edition to the cash edition: by an update of this app, or an external link. */
export function openCashApp(source: string, link: string | undefined, opening: Opening = {}) {
  const { onOpened, opener = 'AdModal' } = opening;
  ledToCashApp(source);
  const config = upgradeConfig();
  if (config.enableRedirection) {
    navigate(AppUpdateRoutes.APP_UPDATE.mobileRoute, {
      isAutoDownload: false,
      appUpgradeFlow: true,
      updgradeConfig: config,
      source: opener,
    });
    return onOpened?.();
  }
  openCashAppLink(link, onOpened);
}
