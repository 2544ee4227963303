import { openAddCash } from '@/platform';
import type { BattleTile } from '@/protocol/lobbyRecords';
import { APP_CONFIG } from '@/src/core/constants/APP_CONFIG';
import { updateDialogAction } from '@/src/core/dialogs/lobbyDialogs';
import { gameLobbyVariables } from '@/src/core/gameLobbyVariables';
import { openCashAppLink } from '../adverts/openCashApp';
import { GET_APP_ACTION } from '../enumerations';
import { cashEditionWanted, freeLimitAnswered } from './events';

// What a player can do who has used up the free battles.

const builtIn = APP_CONFIG.freeAppData.advertisementData;
const downloaded = () => gameLobbyVariables.AppConfig?.freeAppData?.advertisementData;

const getAppButton = () => ({ ...builtIn.getAppButton, ...downloaded()?.getAppButton });
export const isGetAppAdvert = () => getAppButton().actionType === GET_APP_ACTION.AD_BUTTON;

export function handleAddCash({ battleID, freeBattleGlobalLimitExpired }: BattleTile) {
  freeLimitAnswered(battleID, freeBattleGlobalLimitExpired);
  openAddCash({ src: 'Free Battle Expired Add Cash', from_screen: 'Game Lobby' });
}

/** In the free edition. */
export function handleGetApp({ battleID }: BattleTile) {
  if (isGetAppAdvert()) return navigateToBrowser(battleID);
  const advert = downloaded()?.claimNowFromWalletBannerContainer ?? builtIn.claimNowFromWalletBannerContainer;
  updateDialogAction('ADVERTISEMENT_BANNER', { ...advert, comingFrom: 'DC_Limit_breach_CTA' });
}

/** Where the cash edition is to be had. */
export function navigateToBrowser(templateId: number) {
  cashEditionWanted(templateId);
  openCashAppLink(getAppButton().buttonCtaRedirect ?? undefined);
}
