import { STATIC_URL } from '@/platform/core/endpoints';
import { hasScreen, navigate } from '@/platform/core/navigation';
import { TorvexPlatform } from '@/platform/core/registry/TorvexPlatform';
import {
  AddCashRoutes,
  addressRoutes,
  GuideRoute,
  ProfileRoutes,
  ReferralRoutes,
  WithdrawCashRoutes,
} from '@/platform/core/routes/PlatformRoutes';
import { platformState } from '@/platform/core/store/platformState';
import { isIos } from '@/platform/core/utils/editions';
import { openExternalLink } from '@/platform/core/utils/openExternalLink';
import { isUserInfluencer } from '@/platform/core/utils/statuses';
import { hostUrl } from '@/platform/core/utils/urls';
import { openReferralBlockedModal, showToastMessage } from '@/platform/core/utils/userMessages';
import { languagesJson } from '@/platform/i18n/languagesJson';
import { inviteMissionFollowed } from '../referral/events';
import { sendExternalMissionAction } from './calls';
import type { Mission } from './mission';
import { refreshMissionPages } from './refreshMissionPages';

const BATTLES_PATH = 'gamelobby?tab=ONE';

/** Opens one of the app's own links. `path` has no host. */
function openPath(path: string, amount?: number) {
  const query = amount ? `${path.includes('?') ? '&' : '?'}amount=${encodeURIComponent(amount)}` : '';
  TorvexPlatform.openAppLink(`${hostUrl()}/${path.replace(/^\/+/, '')}${query}`);
}

function inviteFriends() {
  // Tracked even if the player is an affiliate, who can't invite friends in this way.
  inviteMissionFollowed();
  if (isUserInfluencer(platformState().profileStore.influencerStatus)) openReferralBlockedModal();
  else navigate(ReferralRoutes.INVITATION.mobileRoute);
}

async function openExternal(mission: Mission, link: string) {
  // The app that opens "fb:" links expects "profile" instead of "page" on iPhones.
  const opening = openExternalLink(isIos() ? link.replace(/(fb:\/\/)page\//, '$1profile/') : link);
  // Following the link may complete the mission.
  void sendExternalMissionAction(mission).then(refreshMissionPages);
  if (!(await opening)) showToastMessage(languagesJson.getValue('missions', 'appNotInstalled'));
}

const OPENERS_BY_SCREEN = new Map<string, (mission: Mission) => void>([
  [
    AddCashRoutes.ADD_CASH.mobileRoute,
    ({ params }) =>
      navigate(
        AddCashRoutes.ADD_CASH.mobileRoute,
        // `src` has no value of its own for missions, so they count as the wallet's popup.
        { src: 'WALLET_POPUP', from_screen: 'Missions', amount: params?.amtRequired },
        // If add cash was opened for a game, the game still starts after the payment.
        true,
      ),
  ],
  [ReferralRoutes.INVITATION.mobileRoute, inviteFriends],
  [
    WithdrawCashRoutes.WITHDRAW_CASH.mobileRoute,
    ({ params }) =>
      navigate(
        WithdrawCashRoutes.WITHDRAW_CASH.mobileRoute,
        // The screen reads the amount from `s_p`, which has the form of a URL's query.
        params?.amtRequired ? { s_p: `?amount=${params.amtRequired}` } : undefined,
      ),
  ],
  [ProfileRoutes.UPDATE_PROFILE.mobileRoute, () => navigate(ProfileRoutes.UPDATE_PROFILE.mobileRoute)],
  [addressRoutes.ADDRESS_VERIFICATION.mobileRoute, () => navigate(addressRoutes.ADDRESS_VERIFICATION.mobileRoute)],
  [GuideRoute.GUIDE.mobileRoute, () => navigate(GuideRoute.GUIDE.mobileRoute, { guideUrl: STATIC_URL.howToPlay })],
]);

/** Returns a function that opens the target of the mission's button, or undefined if this app doesn't have it. */
export function redirectPage(mission: Mission): (() => void) | undefined {
  const { dl, redirect = '', params } = mission;
  if (dl) return () => openPath(dl, params?.amtRequired);
  // "Casual" is the server's name for the lobby.
  if (redirect === 'Casual') return () => openPath(BATTLES_PATH);
  const link = params?.link;
  if (redirect === 'External') return link ? () => void openExternal(mission, link) : undefined;
  const open = OPENERS_BY_SCREEN.get(redirect);
  return open && hasScreen(redirect) ? () => open(mission) : undefined;
}
