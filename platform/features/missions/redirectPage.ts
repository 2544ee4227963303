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
import { openOutside } from '@/platform/core/utils/openOutside';
import { isUserInfluencer } from '@/platform/core/utils/statuses';
import { hostUrl } from '@/platform/core/utils/urls';
import { openReferralBlockedModal, showToastMessage } from '@/platform/core/utils/userMessages';
import { languagesJson } from '@/platform/i18n/languagesJson';
import { inviteMissionFollowed } from '../referral/events';
import { sendExternalMissionAction } from './calls';
import type { Mission } from './mission';
import { tellMissionPages } from './tellMissionPages';

const LOBBY = 'gamelobby';

/** `path` is one of the app's own links, without its host. */
function openPath(path: string, amount?: number) {
  const query = amount ? `${path.includes('?') ? '&' : '?'}amount=${encodeURIComponent(amount)}` : '';
  TorvexPlatform.openAppLink(`${hostUrl()}/${path.replace(/^\/+/, '')}${query}`);
}

function inviteFriends() {
  inviteMissionFollowed();
  if (isUserInfluencer(platformState().profileStore.influencerStatus)) openReferralBlockedModal();
  else navigate(ReferralRoutes.INVITATION.mobileRoute);
}

async function openExternal(mission: Mission, link: string) {
  const opening = openOutside(isIos() ? link.replace(/(fb:\/\/)page\//, '$1profile/') : link);
  void sendExternalMissionAction(mission).then(tellMissionPages);
  if (!(await opening)) showToastMessage(languagesJson.getValue('missions', 'appNotInstalled'));
}

/** By the screen that a mission names. */
const TARGETS = new Map<string, (mission: Mission) => void>([
  [
    AddCashRoutes.ADD_CASH.mobileRoute,
    ({ params }) =>
      // The whole entry: what an earlier opening was asked for must not count.
      navigate(AddCashRoutes.ADD_CASH.mobileRoute, {
        src: 'WALLET_POPUP',
        from_screen: 'Missions',
        amount: params?.amtRequired,
      }),
  ],
  [ReferralRoutes.INVITATION.mobileRoute, inviteFriends],
  [
    WithdrawCashRoutes.WITHDRAW_CASH.mobileRoute,
    ({ params }) =>
      navigate(
        WithdrawCashRoutes.WITHDRAW_CASH.mobileRoute,
        params?.amtRequired ? { s_p: `?amount=${params.amtRequired}` } : undefined,
      ),
  ],
  [ProfileRoutes.UPDATE_PROFILE.mobileRoute, () => navigate(ProfileRoutes.UPDATE_PROFILE.mobileRoute)],
  [addressRoutes.ADDRESS_VERIFICATION.mobileRoute, () => navigate(addressRoutes.ADDRESS_VERIFICATION.mobileRoute)],
  [GuideRoute.GUIDE.mobileRoute, () => navigate(GuideRoute.GUIDE.mobileRoute, { guideUrl: STATIC_URL.howToPlay })],
]);

/** Opens what the mission's button leads to; undefined for a place that this app does not have. */
export function redirectPage(mission: Mission): (() => void) | undefined {
  const { dl, redirect = '', params } = mission;
  if (dl) return () => openPath(dl, params?.amtRequired);
  if (redirect === 'Casual') return () => openPath(LOBBY);
  const link = params?.link;
  if (redirect === 'External') return link ? () => void openExternal(mission, link) : undefined;
  const open = TARGETS.get(redirect);
  return open && hasScreen(redirect) ? () => open(mission) : undefined;
}
