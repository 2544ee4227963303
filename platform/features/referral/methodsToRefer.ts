import { APP_TYPE, type AppType } from '@/platform/core/constants';
import { getWalletSwitchEnable } from '@/platform/core/registry/WalletSwitchConfig';
import { getBrandName } from '@/platform/core/utils/texts';
import { halvesOf, textsOf } from '@/platform/i18n/languagesJson';

export const REFER_TYPE = {
  WHATSAPP: 'WHATSAPP',
  YOUTUBE: 'YOUTUBE',
  /** Posting the link on Facebook or Telegram. */
  TORVEX_REFERRAL: 'TORVEX_REFERRAL',
  /** Currently unused. */
  INVITE_FRIENDS: 'INVITE_FRIENDS',
  SHARE_TEAM: 'SHARE_TEAM',
} as const;
export type ReferType = keyof typeof REFER_TYPE;

interface MethodToRefer {
  /** The emphasised part of the text, followed by `normalTxt`. */
  highlightTxt: string;
  normalTxt: string;
  referType: ReferType;
}

const text = textsOf('newReferral');

/**
 * Returns the ways to refer friends, with texts in the current language. Only the fantasy sports app has teams to
 * share.
 */
export function getMethodsToReferOnTorvex(appType?: AppType): MethodToRefer[] {
  const talkKey = getWalletSwitchEnable() ? 'talkAboutTorvexVOD' : 'talkAboutTorvex';
  const [postVideo, talkAboutIt] = halvesOf('newReferral', 'postYoutubeVideo', talkKey);
  const methods: MethodToRefer[] = [
    { highlightTxt: text('shareLink'), normalTxt: text('shareWhatsapp'), referType: REFER_TYPE.WHATSAPP },
    { highlightTxt: postVideo, normalTxt: getBrandName(talkAboutIt), referType: REFER_TYPE.YOUTUBE },
    {
      highlightTxt: getBrandName(text('postTorvexReferral')),
      normalTxt: text('inFacebookTelegram'),
      referType: REFER_TYPE.TORVEX_REFERRAL,
    },
    { highlightTxt: text('shareToFriends'), normalTxt: text('clickToJoin'), referType: REFER_TYPE.SHARE_TEAM },
  ];
  return methods.filter(({ referType }) => referType !== REFER_TYPE.SHARE_TEAM || appType === APP_TYPE.FANTASY);
}
