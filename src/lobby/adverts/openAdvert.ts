import { gameConfigDefaults } from '@/src/core/configDefaults/gameConfigDefaults';
import { updateDialogAction } from '@/src/core/dialogs/lobbyDialogs';
import { gameLobbyVariables } from '@/src/core/gameLobbyVariables';

const builtIn = gameConfigDefaults.freeAppData.advertisementData;

/** The built-in advert is only used until one has been downloaded. */
export const advertFor = <Place extends keyof typeof builtIn>(place: Place) =>
  gameLobbyVariables.AppConfig?.freeAppData?.advertisementData?.[place] ?? builtIn[place];

/** Offers the cash edition. `comingFrom` tells analytics where the player was. */
export const openAdvert = (place: Exclude<keyof typeof builtIn, 'getAppButton'>, comingFrom: string) =>
  updateDialogAction('ADVERTISEMENT_BANNER', { ...advertFor(place), comingFrom });
