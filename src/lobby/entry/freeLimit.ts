import { pageOrigin } from '@/device/system';
import { openAddCash, openAdLink } from '@/platform';
import type { BattleTile } from '@/protocol/lobbyRecords';
import { APP_CONFIG } from '@/src/core/constants/APP_CONFIG';
import { updateDialogAction } from '@/src/core/dialogs/lobbyDialogs';
import { gameLobbyVariables } from '@/src/core/gameLobbyVariables';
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
  const link = String(getAppButton().buttonCtaRedirect);
  const url = pageOrigin && link.startsWith('/') ? pageOrigin + link : link;
  // The address comes from outside.
  const isSafe = /^(https|market):/.test(url) || (pageOrigin !== undefined && url.startsWith(`${pageOrigin}/`));
  if (isSafe) void openAdLink(url);
}
