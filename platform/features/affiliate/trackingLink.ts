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

/** Asked for again when it is not known yet: a link without it would bring nobody. */
async function ownCode(): Promise<string | undefined> {
  const held = platformState().influencerStore.details?.promoCode;
  if (held) return held;
  const { userId } = platformState().authStore;
  const reply = await getReferralDetails();
  // After a logout the code is nobody's here.
  if (platformState().authStore.userId !== userId) return undefined;
  if (reply.success) dispatch(referralDetailsFetched(reply.body));
  return platformState().influencerStore.details?.promoCode;
}

/** Whoever signs up by the affiliate's link is a follower. */
export const shareTrackingLink = async () =>
  shareCode(await ownCode(), REFERRAL_SOURCE.VELLION, (link) =>
    stringFormatting(platformState().splashStore.influencerReferMessage ?? undefined, [link]),
  );

export async function copyTrackingLink() {
  const code = await ownCode();
  const isCopied = code !== undefined && (await copyText(await invitationLink(code, REFERRAL_SOURCE.VELLION)));
  if (isCopied) {
    showMessageHandler({ title: languagesJson.getValue('vellionHome', 'copyMessage'), bgColor: COLORS.contestGreen });
  } else showMessageHandler({});
}
