import { openCashApp as openPlatformsCashApp } from '@/platform';
import { trackCashAppOpening } from './events';

/**
 * Leads a player of the free edition to the cash edition, where it can be installed. The platform's function of the same
 * name does this; here the game's own analytics event is added.
 */
export function openCashApp(...options: Parameters<typeof openPlatformsCashApp>) {
  const [source] = options;
  trackCashAppOpening(source);
  openPlatformsCashApp(...options);
}
