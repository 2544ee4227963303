import { share } from '@/device/share';
import { languagesJson } from '@/platform/i18n/languagesJson';
import { REFERRAL_SOURCE } from '../constants';
import { generateDynamicLink } from '../deviceUtils/generateDynamicLink';
import { TorvexPlatform } from '../registry/TorvexPlatform';
import { platformState } from '../store/platformState';
import { getBrandName } from '../utils/texts';
import { hostUrl } from '../utils/urls';
import { showToastMessage } from '../utils/userMessages';
import { fetchProfileDataAction } from './profileActions';

/** Where an invitation was sent from, as appended to its link. */
type Source = (typeof REFERRAL_SOURCE)[keyof typeof REFERRAL_SOURCE];

/** Returns the user's referral code, fetching it if needed: a link without the code would not be credited. */
async function fetchReferralCode(): Promise<string | undefined> {
  const storedCode = () => platformState().profileStore.referralCode || undefined;
  if (storedCode()) return storedCode();
  await new Promise<void>((resolve) => {
    TorvexPlatform.getStoreInstance()?.dispatch(fetchProfileDataAction(() => resolve()));
  });
  return storedCode();
}

/** Creates a link to the sign-up that contains the code. */
export async function invitationLink(code: string, source: Source): Promise<string> {
  const link = `${hostUrl()}/login?reco=${encodeURIComponent(code)}${source}`;
  const settings = TorvexPlatform.getDynamicLinkConfig();
  return settings ? generateDynamicLink(link, settings) : link;
}

type MessageWith = (link: string, code: string) => string | undefined;

/** Shares an invitation with the user's own code. Shows a message if that failed or the text was only copied. */
export const shareInvitation = async (source: Source, messageWith: MessageWith) =>
  shareCode(await fetchReferralCode(), source, messageWith);

/** Does the same with another code, such as an affiliate's. Shows an error if the code is missing. */
export async function shareCode(code: string | undefined, source: Source, messageWith: MessageWith) {
  const result = code ? await shareWith(code, source, messageWith) : 'failed';
  if (result === 'copied') showToastMessage(languagesJson.getValue('withdrawCashNew', 'copyMessage'));
  if (result === 'failed') showToastMessage(languagesJson.getValue('errorMessage', 'error'));
}

async function shareWith(code: string, source: Source, messageWith: MessageWith) {
  const link = await invitationLink(code, source);
  // An affiliate's followers only need the link, not the code.
  const title = source === REFERRAL_SOURCE.VELLION ? '%brandName Invitation' : `%brandName Invitation Code ${code}`;
  return share({
    title: getBrandName(title),
    // If the configuration has no text, share only the link.
    text: messageWith(link, code) || link,
    picture: platformState().splashStore.shareImage ?? undefined,
  });
}
