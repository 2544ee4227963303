import { navigate } from '@/platform';
import { IS_FREE_APP } from '@/src/core/environment';
import { ROUTE_NAMES } from '@/src/core/ROUTE_NAMES';
import { openAdvert } from '../adverts/openAdvert';

/** The free edition shows what the cash edition has to offer, at each visit. */
const showReferralAdvert = () => openAdvert('referralBannerContainer', 'EarnMore');

/** What the earn tab calls of the game's. */
export const earnTabParams = {
  onPressPlayGame: () => navigate(ROUTE_NAMES.Lobby),
  /** Each time the tab is entered. */
  onLanding: IS_FREE_APP && showReferralAdvert,
};
