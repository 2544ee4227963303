import { copyText } from '@/device/clipboard';
import { REFERRAL_SOURCE } from '@/platform/core/constants';
import { invitationLink, shareCode } from '@/platform/core/profile/shareInvitation';
import { platformState } from '@/platform/core/store/platformState';
import { COLORS } from '@/platform/core/theme/COLORS';
import { stringFormatting } from '@/platform/core/utils/texts';
import { showMessageHandler } from '@/platform/core/utils/userMessages';
import { languagesJson } from '@/platform/i18n/languagesJson';
import { getReferralDetails } from './influencerCalls';
import { referralDetailsFetched } from './influencerResults';
import { dispatch } from './useAffiliate';

/** Returns the affiliate's code, and requests it if unknown. Links contain it, to show who invited a follower. */
async function getAffiliateCode(): Promise<string | undefined> {
  const knownCode = platformState().influencerStore.details?.promoCode;
  if (knownCode) return knownCode;
  const { userId } = platformState().authStore;
  const reply = await getReferralDetails();
  // The user may have logged out meanwhile.
  if (platformState().authStore.userId !== userId) return undefined;
  if (reply.success) dispatch(referralDetailsFetched(reply.body));
  return platformState().influencerStore.details?.promoCode;
}

/** Shares the affiliate's link, with which players become followers. Shows an error if the code could not be loaded. */
export const shareTrackingLink = async () =>
  shareCode(await getAffiliateCode(), REFERRAL_SOURCE.VELLION, (link) =>
    stringFormatting(platformState().splashStore.influencerReferMessage ?? undefined, [link]),
  );

export async function copyTrackingLink() {
  const code = await getAffiliateCode();
  const isCopied = code !== undefined && (await copyText(await invitationLink(code, REFERRAL_SOURCE.VELLION)));
  if (isCopied) {
    showMessageHandler({ title: languagesJson.getValue('vellionHome', 'copyMessage'), bgColor: COLORS.contestGreen });
  } else {
    // Without a title, the message is a general error.
    showMessageHandler({});
  }
}
