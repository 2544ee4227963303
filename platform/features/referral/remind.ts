import { openLink } from '@/device/links';
import { share } from '@/device/share';
import { inBrowser } from '@/device/system';
import { generateDynamicLink } from '@/platform/core/deviceUtils/generateDynamicLink';
import { TorvexPlatform } from '@/platform/core/registry/TorvexPlatform';
import { getBrandName, getGameName, stringFormatting } from '@/platform/core/utils/texts';
import { hostUrl } from '@/platform/core/utils/urls';
import { languagesJson } from '@/platform/i18n/languagesJson';
import { friendReminded } from './events';
import { showShareOutcome } from './shareReferralDetails';

interface Reminder {
  /** The friend's mobile number or name, as the server sends it. Only a number can open a chat. */
  friendDisplay?: string;
  friendId?: number | string;
  inviterId?: number | string;
}

/** Returns the ten digits of a mobile number in any format, or undefined for other texts. */
export function mobileOf(display = ''): string | undefined {
  const digits = display.replace(/\D/g, '').replace(/^(0|91)(?=\d{10}$)/, '');
  return digits.length === 10 ? digits : undefined;
}

export function chatLink(mobile: string, message: string): string {
  const text = encodeURIComponent(message);
  // A browser can't open the phone's app, but its website does the same.
  return inBrowser ? `https://wa.me/91${mobile}?text=${text}` : `whatsapp://send?text=${text}&phone=%2B91${mobile}`;
}

/** Opens a chat with the friend, with the reminder already typed. If that fails, the player chooses another app. */
export async function remind({ friendDisplay, friendId, inviterId }: Reminder) {
  friendReminded(inviterId, friendId);
  const shortLinkSettings = TorvexPlatform.getDynamicLinkConfig();
  const link = shortLinkSettings ? await generateDynamicLink(hostUrl(), shortLinkSettings) : hostUrl();
  const text = getBrandName(languagesJson.getValue('newReferral', 'remindMeTxt'));
  const message = stringFormatting(text, [getGameName(), link]);
  const mobile = mobileOf(friendDisplay);
  if (mobile && (await openLink(chatLink(mobile, message)))) return;
  showShareOutcome(await share({ text: message }));
}
