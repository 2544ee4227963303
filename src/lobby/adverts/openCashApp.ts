import { openCashApp as openPlatformsCashApp } from '@/platform';
import { ledToCashApp } from './events';

/** Does the same as the platform's function of this name, and also tracks an event of the game. */
export function openCashApp(...options: Parameters<typeof openPlatformsCashApp>) {
  const [source] = options;
  ledToCashApp(source);
  openPlatformsCashApp(...options);
}
