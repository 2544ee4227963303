import { REFERRAL_SOURCE } from '@/platform/core/constants';
import { shareInvitation } from '@/platform/core/profile/shareInvitation';
import { platformState } from '@/platform/core/store/platformState';
import { getFormattedAmount } from '@/platform/core/utils/amounts';
import { stringFormatting } from '@/platform/core/utils/texts';

/** Shares an invitation that mentions the player's winnings in all games, if there are any. */
export const shareWinnings = (winning = 0) =>
  shareInvitation(REFERRAL_SOURCE.PROFILE, (link, code) => {
    const { referralWinningsMessage, referralNoWinningsMessage } = platformState().splashStore;
    return winning > 0
      ? stringFormatting(referralWinningsMessage, [getFormattedAmount(winning), code, link])
      : stringFormatting(referralNoWinningsMessage, [link]);
  });

/** Does the same with the winnings in one game. */
export const shareGameWinnings = (winning = 0) =>
  shareInvitation(REFERRAL_SOURCE.PROFILE, (link) => {
    const { referralCategoryWinMsg, referralCategoryNoWinMsg } = platformState().splashStore;
    return winning > 0
      ? stringFormatting(referralCategoryWinMsg, [winning, link])
      : stringFormatting(referralCategoryNoWinMsg, [link]);
  });
