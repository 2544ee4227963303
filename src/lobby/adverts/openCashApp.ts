import { openCashApp as openPlatformsCashApp } from '@/platform';
import { ledToCashApp } from './events';

/** From a place of the game to the cash edition. */
export function openCashApp(...[source, link, opening]: Parameters<typeof openPlatformsCashApp>) {
  ledToCashApp(source);
  openPlatformsCashApp(source, link, opening);
}
