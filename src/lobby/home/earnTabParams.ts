import { navigate } from '@/platform';
import { APP_CONFIG } from '@/src/core/constants/APP_CONFIG';
import { updateDialogAction } from '@/src/core/dialogs/lobbyDialogs';
import { IS_FREE_APP } from '@/src/core/environment';
import { gameLobbyVariables } from '@/src/core/gameLobbyVariables';
import { ROUTE_NAMES } from '@/src/core/ROUTE_NAMES';

/** The free edition shows what the cash edition has to offer, at each visit. */
function showReferralAdvert() {
  const { advertisementData } = gameLobbyVariables.AppConfig?.freeAppData ?? {};
  const advert = advertisementData?.referralBannerContainer;
  const builtIn = APP_CONFIG.freeAppData.advertisementData.referralBannerContainer;
  updateDialogAction('ADVERTISEMENT_BANNER', { ...(advert ?? builtIn), comingFrom: 'EarnMore' });
}

/** What the earn tab calls of the game's. */
export const earnTabParams = {
  onPressPlayGame: () => navigate(ROUTE_NAMES.Lobby),
  /** Each time the tab is entered. */
  onLanding: IS_FREE_APP && showReferralAdvert,
};
