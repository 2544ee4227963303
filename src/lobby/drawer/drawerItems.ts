import type { languagesJson, RouteName } from '@/platform';
import { FAQ_URL, IS_FREE_APP, RNG_CERTIFICATE_URL, TERMS_CONDITIONS_URL } from '@/src/core/environment';
import type { ImageSource } from '@/src/images/ImageSource';
import { lobbyImages } from '@/src/images/lobbyImages';

/** A key in the "navDrawerItem" section of the texts. */
type DrawerText = Parameters<typeof languagesJson.getValue<'navDrawerItem'>>[1];

export interface DrawerItem {
  name: string;
  text: DrawerText;
  icon: ImageSource;
  /** The screen that the item opens. The items without one, logout and support chat, are handled in `DrawerMenu`. */
  toPage?: RouteName;
  /** Parameters for the screen. `page` and `routeName` say that the player comes from this menu. */
  params?: object;
}

const webPageItem = (name: string, text: DrawerText, icon: ImageSource, guideUrl: string): DrawerItem => ({
  name,
  text,
  icon,
  toPage: 'Guide',
  params: { guideUrl },
});

const wallet: DrawerItem = { name: 'my_wallet', text: 'item_1', icon: lobbyImages.wallet, toPage: 'MyWallet' };
const missions: DrawerItem = {
  name: 'missions',
  text: 'item_15',
  icon: lobbyImages.missionRewards,
  toPage: 'Missions',
  params: { page: 'NavDrawer' },
};
const refer: DrawerItem = { name: 'refer', text: 'item_5', icon: lobbyImages.refer, toPage: 'InviteFriends' };
const terms = webPageItem('tnc', 'item_8', lobbyImages.termsNConditions, TERMS_CONDITIONS_URL);
const certificate = webPageItem('rng_certificate', 'item_11', lobbyImages.RNG, RNG_CERTIFICATE_URL);
const logout: DrawerItem = { name: 'logout', text: 'item_13', icon: lobbyImages.logout };

const CASH_GROUPS: DrawerItem[][] = [
  [
    wallet,
    {
      name: 'verify_kyc',
      text: 'item_4',
      icon: lobbyImages.KYC,
      toPage: 'KycUpdate',
      params: { routeName: 'HAMBURGER_MENU' },
    },
    {
      name: 'responsible_gaming',
      text: 'item_17',
      icon: lobbyImages.responsibleGaming,
      toPage: 'ResponsibleGaming',
    },
  ],
  [
    missions,
    { name: 'all_offers', text: 'item_16', icon: lobbyImages.Offer, toPage: 'EarnCash' },
    refer,
    { name: 'redeem_bonus', text: 'item_6', icon: lobbyImages.redeem, toPage: 'RedeemBonus' },
  ],
  [
    webPageItem('faq', 'item_7_1', lobbyImages.FAQ, FAQ_URL),
    { name: 'chat_support', text: 'item_7_4', icon: lobbyImages.chat },
    terms,
    certificate,
  ],
  [logout],
];

/** The items of the Home screen's menu, in groups. */
export const DRAWER_ITEMS_GROUPS: readonly DrawerItem[][] = IS_FREE_APP
  ? [[wallet, missions, refer, terms, certificate], [logout]]
  : CASH_GROUPS;
