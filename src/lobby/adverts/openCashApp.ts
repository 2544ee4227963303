import { openCashApp as openPlatformsCashApp } from '@/platform';
import { trackCashAppOpening } from './events';

/** Does the same as the platform's function of this name, and also tracks an event of the game. */
export function openCashApp(...options: Parameters<typeof openPlatformsCashApp>) {
  const [source] = options;
  trackCashAppOpening(source);
  openPlatformsCashApp(...options);
}
