import { openAddCash, openCashAppLink } from '@/platform';
import type { BattleTile } from '@/protocol/lobbyRecords';
import { gameConfigDefaults } from '@/src/core/configDefaults/gameConfigDefaults';
import { GET_APP_ACTION } from '@/src/core/enumerations';
import { advertFor, openAdvert } from '../adverts/openAdvert';
import { addCashClickedAtFreeLimit, getAppClicked } from './events';

// What players can do when no free battles are left.

const getAppButton = () => ({
  ...gameConfigDefaults.freeAppData.advertisementData.getAppButton,
  ...advertFor('getAppButton'),
});
/** Whether "Get App" opens the download page of the cash edition, which `AD_BUTTON` stands for, not an advert. */
export const opensDownloadPage = () => getAppButton().actionType === GET_APP_ACTION.AD_BUTTON;

export function handleAddCash({ battleID, freeBattleGlobalLimitExpired }: BattleTile) {
  addCashClickedAtFreeLimit(battleID, freeBattleGlobalLimitExpired);
  openAddCash({ src: 'Free Battle Expired Add Cash', from_screen: 'Game Lobby' });
}

/** Offers the cash edition. Only called in the free edition. */
export function handleGetApp({ battleID }: BattleTile) {
  if (opensDownloadPage()) return navigateToBrowser(battleID);
  // The same advert as in the wallet.
  openAdvert('claimNowFromWalletBannerContainer', 'DC_Limit_breach_CTA');
}

/** Opens the web page from which the cash edition can be installed. */
export function navigateToBrowser(templateId: number) {
  getAppClicked(templateId);
  openCashAppLink(getAppButton().buttonCtaRedirect);
}
