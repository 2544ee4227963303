import { useContext } from 'react';
import { useSelector } from 'react-redux';
import { REFERRAL_SOURCE } from '@/platform/core/constants';
import { generateDynamicLink } from '@/platform/core/deviceUtils/generateDynamicLink';
import { type PlatformState, TorvexPlatform } from '@/platform/core/registry/TorvexPlatform';
import { useProfileStore } from '@/platform/core/store/platformState';
import { URLParams } from '@/platform/core/urlParams';
import { getBrandName, stringFormatting } from '@/platform/core/utils/texts';
import { hostUrl } from '@/platform/core/utils/urls';
import { showToastMessage } from '@/platform/core/utils/userMessages';
import { languagesJson } from '@/platform/i18n/languagesJson';
import { ReferralContext } from './ReferralContext';
import { referralConfig } from './rewardRules';
import { type ShareMedium, shareReferralDetails } from './shareReferralDetails';

/** Returns the player's code from the refer-and-earn screen or the profile, or "" if neither has loaded. */
export function useReferralCode(): string {
  const { referralCode } = useContext(ReferralContext);
  const { referralCode: ownCode } = useProfileStore();
  return referralCode || ownCode || '';
}

/** Not translated, because friends may use another language. */
const invitationTitle = (code: string) => getBrandName(`%brandName Invitation Code ${code}`);

/** Creates the message for a friend. Its link opens the login, with the code applied. */
async function invitationFor(code: string, template: string): Promise<string> {
  // The source begins with "&".
  const query = `${URLParams.REFERRAL_CODE}=${encodeURIComponent(code)}${REFERRAL_SOURCE.REFERRAL}`;
  const shortLinkSettings = TorvexPlatform.getDynamicLinkConfig();
  const link = `${hostUrl()}/login?${query}`;
  const shortLink = shortLinkSettings ? await generateDynamicLink(link, shortLinkSettings) : link;
  // Chat apps show text between asterisks in bold.
  return stringFormatting(template, [shortLink, referralConfig().maxWin ?? '', `*${code}*`]);
}

/** Returns a function that shares the player's invitation. It calls `onWritten` once the message is ready. */
export function useInvitation() {
  const code = useReferralCode();
  const template = useSelector(({ splashStore }: PlatformState) => splashStore.referralMessage ?? '');
  const invite = async (medium: ShareMedium, onWritten?: () => void) => {
    try {
      const message = await invitationFor(code, template);
      onWritten?.();
      await shareReferralDetails(medium, invitationTitle(code), message);
    } catch {
      showToastMessage(languagesJson.getValue('errorMessage', 'errorTryAgain'));
    }
  };
  // Without a code, the friend would not be linked to the player, who would then earn nothing.
  return { canInvite: Boolean(code && template), invite };
}
