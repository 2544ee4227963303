import { openCashApp as openPlatformsCashApp } from '@/platform';
import { ledToCashApp } from './events';

/** Takes the player from the game to the cash edition, and tracks it. */
export function openCashApp(...[source, link, opening]: Parameters<typeof openPlatformsCashApp>) {
  ledToCashApp(source);
  openPlatformsCashApp(source, link, opening);
}
