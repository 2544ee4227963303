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

/** Where an invitation was sent from, as its link tells it. */
type Source = (typeof REFERRAL_SOURCE)[keyof typeof REFERRAL_SOURCE];

/** Asked for again when it is not known yet: a link without it would bring nobody. */
async function ownCode(): Promise<string | undefined> {
  const known = () => platformState().profileStore.referralCode || undefined;
  if (known()) return known();
  await new Promise<void>((resolve) => {
    TorvexPlatform.getStoreInstance()?.dispatch(fetchProfileDataAction(() => resolve()));
  });
  return known();
}

/** A short link to the sign-up that holds the code. */
export async function invitationLink(code: string, source: Source): Promise<string> {
  const link = `${hostUrl()}/login?reco=${encodeURIComponent(code)}${source}`;
  const settings = TorvexPlatform.getDynamicLinkConfig();
  return settings ? generateDynamicLink(link, settings) : link;
}

type MessageWith = (link: string, code: string) => string | undefined;

/** Lets the player send an invitation, and says what came of it where the phone does not. */
export const shareInvitation = async (source: Source, messageWith: MessageWith) =>
  shareCode(await ownCode(), source, messageWith);

/** The same for a code that is known otherwise; without one it has failed. */
export async function shareCode(code: string | undefined, source: Source, messageWith: MessageWith) {
  const result = code ? await shareWith(code, source, messageWith) : 'failed';
  if (result === 'copied') showToastMessage(languagesJson.getValue('withdrawCashNew', 'copyMessage'));
  if (result === 'failed') showToastMessage(languagesJson.getValue('errorMessage', 'error'));
}

async function shareWith(code: string, source: Source, messageWith: MessageWith) {
  const link = await invitationLink(code, source);
  // Followers of an affiliate come by the link alone.
  const title = source === REFERRAL_SOURCE.VELLION ? '%brandName Invitation' : `%brandName Invitation Code ${code}`;
  return share({
    title: getBrandName(title),
    // Without a text of the configuration's the link speaks for itself.
    text: messageWith(link, code) || link,
    picture: platformState().splashStore.shareImage ?? undefined,
  });
}
