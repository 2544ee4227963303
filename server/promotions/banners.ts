/** One banner for each way of opening its target. */
interface Offer {
  name: string;
  /** A screen of the app. */
  screenName?: string;
  /** "app": a page with a button. "browser": a page outside the app. "deepLink": a link into the app. */
  openUrlIn?: 'app' | 'browser' | 'deepLink';
  /** Paths on this server. */
  page?: string;
  buttonLink?: string;
  /** The page's title, also read to screen reader users in place of the picture. */
  headerText?: string;
  buttonText?: string;
  /** Leads to something that the free edition does not have. */
  isForCash?: boolean;
  /** The newer wallet has no bonus. */
  isForClassicWallet?: boolean;
}

const ENGLISH: Offer[] = [
  {
    name: 'mission-month',
    openUrlIn: 'app',
    page: '/mission-month',
    headerText: 'Month of missions',
    buttonText: 'See my missions',
    buttonLink: '/missions',
  },
  {
    name: 'invite-friends',
    openUrlIn: 'deepLink',
    page: '/invitation',
    headerText: 'Invite friends, earn together',
  },
  { name: 'learn-zave', openUrlIn: 'browser', page: '/help', headerText: 'New here? See how it is played' },
  {
    name: 'bonus-code',
    screenName: 'RedeemBonus',
    headerText: 'Have a bonus code?',
    isForCash: true,
    isForClassicWallet: true,
  },
  {
    name: 'responsible-gaming',
    screenName: 'ResponsibleGaming',
    headerText: 'Play within your limits',
    isForCash: true,
  },
];

/** Complete banners, with which the app replaces the English ones of the same name. */
const HINDI: Offer[] = [
  {
    name: 'mission-month',
    openUrlIn: 'app',
    page: '/mission-month',
    headerText: 'मिशन का महीना',
    buttonText: 'मेरे मिशन देखें',
    buttonLink: '/missions',
  },
];

const picture = (origin: string, name: string) => `${origin}/files/banners/${name}.webp`;

const banner = (origin: string) => (offer: Offer) => ({
  _id: offer.name,
  name: offer.name,
  imageUrl: picture(origin, offer.name),
  mainImageUrl: picture(origin, `${offer.name}-low`),
  screenName: offer.screenName ?? '',
  openUrlIn: offer.openUrlIn ?? '',
  browserUrl: offer.page ? origin + offer.page : '',
  headerText: offer.headerText ?? '',
  buttonText: offer.buttonText ?? '',
  buttonDeeplink: offer.buttonLink ? origin + offer.buttonLink : '',
  sports: 'CASUAL',
});

interface Viewer {
  isFreeApp: boolean;
  hasClassicWallet: boolean;
}

export function promoMessages(origin: string, { isFreeApp, hasClassicWallet }: Viewer) {
  const isOffered = ({ isForCash, isForClassicWallet }: Offer) =>
    !(isForCash && isFreeApp) && !(isForClassicWallet && !hasClassicWallet);
  return {
    english: ENGLISH.filter(isOffered).map(banner(origin)),
    hindi: HINDI.filter(isOffered).map(banner(origin)),
  };
}

export const addCashBanner = (origin: string) => ({ bannerUrl: picture(origin, 'add-cash'), screenName: 'AddCash' });
