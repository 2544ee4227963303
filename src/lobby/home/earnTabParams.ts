import { navigate } from '@/platform';
import { IS_FREE_APP } from '@/src/core/environment';
import { ROUTE_NAMES } from '@/src/core/ROUTE_NAMES';
import { openAdvert } from '../adverts/openAdvert';

/** Shows an advert for the cash edition. */
const showReferralAdvert = () => openAdvert('referralBannerContainer', 'EarnMore');

/** Parameters of the "Earn Cash" tab. The platform provides this screen, and calls these functions of the game. */
export const earnTabParams = {
  /** Called when the player taps the button to play. */
  onPressPlayGame: () => navigate(ROUTE_NAMES.Lobby, { tab: 'ONE' }),
  /** Called each time the tab is opened. */
  onLanding: IS_FREE_APP && showReferralAdvert,
};
