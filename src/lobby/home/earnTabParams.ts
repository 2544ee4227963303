import { navigate } from '@/platform';
import { IS_FREE_APP } from '@/src/core/environment';
import { ROUTE_NAMES } from '@/src/core/ROUTE_NAMES';
import { openAdvert } from '../adverts/openAdvert';

/** The free edition shows an advert for the cash edition on each visit. */
const showReferralAdvert = () => openAdvert('referralBannerContainer', 'EarnMore');

/** The game's functions that the earn tab calls. */
export const earnTabParams = {
  onPressPlayGame: () => navigate(ROUTE_NAMES.Lobby),
  /** Called each time the tab is entered. */
  onLanding: IS_FREE_APP && showReferralAdvert,
};
