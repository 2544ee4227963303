import { openAddCash, openCashAppLink } from '@/platform';
import type { BattleTile } from '@/protocol/lobbyRecords';
import { gameConfigDefaults } from '@/src/core/configDefaults/gameConfigDefaults';
import { GET_APP_ACTION } from '@/src/core/enumerations';
import { advertFor, openAdvert } from '../adverts/openAdvert';
import { cashEditionWanted, freeLimitAnswered } from './events';

// The options of a player who has used up the free battles.

const getAppButton = () => ({
  ...gameConfigDefaults.freeAppData.advertisementData.getAppButton,
  ...advertFor('getAppButton'),
});
export const isGetAppAdvert = () => getAppButton().actionType === GET_APP_ACTION.AD_BUTTON;

export function handleAddCash({ battleID, freeBattleGlobalLimitExpired }: BattleTile) {
  freeLimitAnswered(battleID, freeBattleGlobalLimitExpired);
  openAddCash({ src: 'Free Battle Expired Add Cash', from_screen: 'Game Lobby' });
}

/** Only called in the free edition. */
export function handleGetApp({ battleID }: BattleTile) {
  if (isGetAppAdvert()) return navigateToBrowser(battleID);
  openAdvert('claimNowFromWalletBannerContainer', 'DC_Limit_breach_CTA');
}

/** Opens the page that offers the cash edition. */
export function navigateToBrowser(templateId: number) {
  cashEditionWanted(templateId);
  openCashAppLink(getAppButton().buttonCtaRedirect);
}
