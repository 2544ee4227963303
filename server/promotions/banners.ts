/** An advertising banner in the app. A tap opens a screen or a page. */
interface Banner {
  name: string;
  /** The screen that a tap opens. */
  screenName?: string;
  /** How a tap opens `page`: inside the app with a button below it, in the browser, or as a link into the app. */
  openUrlIn?: 'app' | 'browser' | 'deepLink';
  /** A path on this server. */
  page?: string;
  /** The path that the button below the page opens. */
  buttonLink?: string;
  /** The page's title, also read to screen reader users in place of the picture. */
  headerText?: string;
  buttonText?: string;
  /** Leads to something that the free edition does not have. */
  isForCash?: boolean;
  /** Offers a bonus, which the GST wallet does not have. */
  isForClassicWallet?: boolean;
}

/** Contains at least one banner for each way to open its target. */
const ENGLISH: Banner[] = [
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

/** In Hindi, the app shows these instead of the English banners of the same name. */
const HINDI: Banner[] = [
  {
    name: 'mission-month',
    openUrlIn: 'app',
    page: '/mission-month',
    headerText: 'मिशन का महीना',
    buttonText: 'मेरे मिशन देखें',
    buttonLink: '/missions',
  },
];

const pictureUrl = (origin: string, name: string) => `${origin}/files/banners/${name}.webp`;

const bannerRecord = (origin: string, banner: Banner) => ({
  _id: banner.name,
  name: banner.name,
  // For the screen of all offers; the lobby shows `mainImageUrl`.
  imageUrl: pictureUrl(origin, banner.name),
  mainImageUrl: pictureUrl(origin, `${banner.name}-low`),
  screenName: banner.screenName ?? '',
  openUrlIn: banner.openUrlIn ?? '',
  browserUrl: banner.page ? origin + banner.page : '',
  headerText: banner.headerText ?? '',
  buttonText: banner.buttonText ?? '',
  buttonDeeplink: banner.buttonLink ? origin + banner.buttonLink : '',
  sports: 'CASUAL',
});

interface Viewer {
  isFreeApp: boolean;
  hasClassicWallet: boolean;
}

export function promoMessages(origin: string, { isFreeApp, hasClassicWallet }: Viewer) {
  const isOffered = ({ isForCash, isForClassicWallet }: Banner) =>
    !(isForCash && isFreeApp) && !(isForClassicWallet && !hasClassicWallet);
  return {
    english: ENGLISH.filter(isOffered).map((banner) => bannerRecord(origin, banner)),
    hindi: HINDI.filter(isOffered).map((banner) => bannerRecord(origin, banner)),
  };
}

export const addCashBanner = (origin: string) => ({ bannerUrl: pictureUrl(origin, 'add-cash'), screenName: 'AddCash' });
