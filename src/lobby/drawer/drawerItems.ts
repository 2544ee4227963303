import type { RouteName } from '@/platform';
import { FAQ_URL, IS_FREE_APP, RNG_CERTIFICATE_URL, TERMS_CONDITIONS_URL } from '@/src/core/environment';
import type { ImageSource } from '@/src/images/ImageSource';
import { lobbyImages } from '@/src/images/lobbyImages';

export interface DrawerItem {
  name: string;
  label: string;
  icon: ImageSource;
  /** Without a page the item does something of its own. */
  toPage?: RouteName;
  params?: object;
}

const guide = (name: string, label: string, icon: ImageSource, guideUrl: string): DrawerItem => ({
  name,
  label,
  icon,
  toPage: 'Guide',
  params: { guideUrl, header: label },
});

const wallet: DrawerItem = { name: 'my_wallet', label: 'My Wallet', icon: lobbyImages.wallet, toPage: 'MyWallet' };
const missions: DrawerItem = {
  name: 'missions',
  label: 'My Missions and Rewards',
  icon: lobbyImages.missionRewards,
  toPage: 'Missions',
  params: { page: 'NavDrawer' },
};
const refer: DrawerItem = { name: 'refer', label: 'Refer & Earn', icon: lobbyImages.refer, toPage: 'InviteFriends' };
const terms = guide('tnc', 'Terms and Conditions', lobbyImages.termsNConditions, TERMS_CONDITIONS_URL);
const certificate = guide('rng_certificate', 'RNG Certificate', lobbyImages.RNG, RNG_CERTIFICATE_URL);
const logout: DrawerItem = { name: 'logout', label: 'Logout', icon: lobbyImages.logout };

const CASH_GROUPS: DrawerItem[][] = [
  [
    wallet,
    {
      name: 'verify_kyc',
      label: 'Verify KYC',
      icon: lobbyImages.KYC,
      toPage: 'KycUpdate',
      params: { routeName: 'HAMBURGER_MENU' },
    },
    {
      name: 'responsible_gaming',
      label: 'Responsible Gaming',
      icon: lobbyImages.responsibleGaming,
      toPage: 'ResponsibleGaming',
    },
  ],
  [
    missions,
    { name: 'all_offers', label: 'All Offers', icon: lobbyImages.Offer, toPage: 'EarnCash' },
    refer,
    { name: 'redeem_bonus', label: 'Redeem Bonus', icon: lobbyImages.redeem, toPage: 'RedeemBonus' },
  ],
  [
    guide('faq', 'FAQs', lobbyImages.FAQ, FAQ_URL),
    { name: 'chat_support', label: 'Chat Support', icon: lobbyImages.chat },
    terms,
    certificate,
  ],
  [logout],
];

/** The menu, by groups. */
export const DRAWER_ITEMS_GROUPS: readonly DrawerItem[][] = IS_FREE_APP
  ? [[wallet, missions, refer, terms, certificate], [logout]]
  : CASH_GROUPS;
