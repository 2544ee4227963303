import { openAdLink } from '@/platform/core/deviceUtils/deviceQueries';
import { navigate } from '@/platform/core/navigation';
import { AppUpdateRoutes } from '@/platform/core/routes/PlatformRoutes';
import { outsideAddress } from '@/platform/core/utils/outsideAddress';
import { ledToCashApp } from './events';
import { upgradeConfig } from './upgradeConfig';

/** Opens nothing else than a safe address. */
export function openCashAppLink(link: string | undefined, onOpened?: () => void) {
  const address = link && outsideAddress(link);
  if (address) void openAdLink(address, onOpened);
}

interface Opening {
  onOpened?: () => void;
  /** What the update screen hears of who has opened it. */
  opener?: string;
}

/** From the free edition to the cash edition: by an update of this app, or by an outside link. */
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
