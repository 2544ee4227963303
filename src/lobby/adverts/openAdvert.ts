import { gameConfigDefaults } from '@/src/core/configDefaults/gameConfigDefaults';
import { updateDialogAction } from '@/src/core/dialogs/lobbyDialogs';
import { gameLobbyVariables } from '@/src/core/gameLobbyVariables';

const builtInAdverts = gameConfigDefaults.freeAppData.advertisementData;

/** Returns the configured advert for a place in the free edition. Until one is downloaded, it is the built-in one. */
export const advertFor = <Place extends keyof typeof builtInAdverts>(place: Place) =>
  gameLobbyVariables.AppConfig.get().freeAppData?.advertisementData?.[place] ?? builtInAdverts[place];

/** `comingFrom` is where the player was, for analytics. `getAppButton` has no advert, only the settings of a button. */
export const openAdvert = (place: Exclude<keyof typeof builtInAdverts, 'getAppButton'>, comingFrom: string) =>
  updateDialogAction('ADVERTISEMENT_BANNER', { ...advertFor(place), comingFrom });
