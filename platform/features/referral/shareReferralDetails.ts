import { openLink } from '@/device/links';
import { share } from '@/device/share';
import type { ShareResult } from '@/device/share.types';
import { inBrowser } from '@/device/system';
import { SHARE_LINK, SHARE_TYPE } from '@/platform/core/constants';
import { isFreeApp, isIos } from '@/platform/core/utils/editions';
import { stringFormatting } from '@/platform/core/utils/texts';
import { videoSiteUrl } from '@/platform/core/utils/urls';
import { showToastMessage } from '@/platform/core/utils/userMessages';
import { languagesJson } from '@/platform/i18n/languagesJson';
import { InAppReview } from '../inAppReview/InAppReview';

/** Where an invitation is shared. NORMAL means the share sheet, where the player chooses any app. */
export type ShareMedium = keyof typeof SHARE_TYPE;

/** The first "%s" is replaced by the message, the second one by the link in it. */
const APP_LINKS: Partial<Record<ShareMedium, string>> = {
  WHATSAPP: SHARE_LINK.WHATSAPP,
  // The iOS app expects a different link.
  TELEGRAM: isIos() ? 'tg://msg?text=%s' : SHARE_LINK.TELEGRAM,
  MESSENGER: 'fb-messenger://share?quote=%s&link=%s',
  FACEBOOK: 'https://m.facebook.com/sharer.php?quote=%s&u=%s',
};

/** Browsers can't open the phone's apps, but their websites do the same. */
const WEB_PAGES: Partial<Record<ShareMedium, string>> = {
  WHATSAPP: 'https://wa.me/?text=%s',
  TELEGRAM: 'https://t.me/share/url?text=%s&url=%s',
  FACEBOOK: 'https://www.facebook.com/sharer/sharer.php?quote=%s&u=%s',
};

const linkIn = (message: string) => /https?:\/\/\S+/.exec(message)?.[0] ?? '';

/**
 * Returns the address that opens the app with the message. The video site can't be passed one, so it is only opened.
 */
function addressFor(medium: ShareMedium, message: string): string | undefined {
  if (medium === SHARE_TYPE.YOUTUBE) return videoSiteUrl();
  const pattern = (inBrowser ? WEB_PAGES : APP_LINKS)[medium];
  const address = pattern && stringFormatting(pattern, [message, linkIn(message)].map(encodeURIComponent));
  if (!address || inBrowser || medium !== SHARE_TYPE.FACEBOOK) return address;
  // Facebook's app opens a page of its website.
  return `fb://facewebmodal/f?href=${encodeURIComponent(address)}`;
}

/** Shows a message if sharing failed or, where there is no share sheet, the text was copied instead. */
export function showShareOutcome(outcome: ShareResult) {
  if (outcome === 'copied') showToastMessage(languagesJson.getValue('withdrawCashNew', 'copyMessage'));
  if (outcome === 'failed') showToastMessage(languagesJson.getValue('errorMessage', 'errorTryAgain'));
}

/** Passes an invitation to the chosen app, or to the share sheet. */
export async function shareReferralDetails(medium: ShareMedium, title: string, message: string): Promise<void> {
  // Only the free edition asks for a rating in the app store.
  if (isFreeApp()) InAppReview.requestToShow();
  const usesShareSheet = medium === SHARE_TYPE.NORMAL || (medium === SHARE_TYPE.FACEBOOK && isIos());
  if (usesShareSheet) return showShareOutcome(await share({ title, text: message }));
  const address = addressFor(medium, message);
  if (!address || !(await openLink(address))) showToastMessage('App Not Installed');
}
