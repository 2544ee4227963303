import { APP_TYPE, type AppType } from '@/platform/core/constants';
import { getWalletSwitchEnable } from '@/platform/core/registry/WalletSwitchConfig';
import { getBrandName } from '@/platform/core/utils/texts';
import { halvesOf, textsOf } from '@/platform/i18n/languagesJson';

export const REFER_TYPE = {
  WHATSAPP: 'WHATSAPP',
  YOUTUBE: 'YOUTUBE',
  TORVEX_REFERRAL: 'TORVEX_REFERRAL',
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

/** Returns the ways to refer for the current language and wallet. Only the fantasy app has teams to share. */
export function getMethodsToReferOnTorvex(appType?: AppType): MethodToRefer[] {
  const talk = getWalletSwitchEnable() ? 'talkAboutTorvexVOD' : 'talkAboutTorvex';
  const [postVideo, talkAboutIt] = halvesOf('newReferral', 'postYoutubeVideo', talk);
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
