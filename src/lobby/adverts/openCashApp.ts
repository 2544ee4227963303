import { openCashApp as openPlatformsCashApp } from '@/platform';
import { trackCashAppOpening } from './events';

/** Leads the player to the cash edition with the platform's function of the same name, and tracks it. */
export function openCashApp(...options: Parameters<typeof openPlatformsCashApp>) {
  const [source] = options;
  trackCashAppOpening(source);
  openPlatformsCashApp(...options);
}
