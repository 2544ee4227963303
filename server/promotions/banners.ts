interface Offer {
  name: string;
  screenName: string;
  headerText: string;
  buttonText: string;
}

const ENGLISH: Offer[] = [
  {
    name: 'invite-friends',
    screenName: 'InviteFriends',
    headerText: 'Invite friends, earn together',
    buttonText: 'Invite now',
  },
  { name: 'bonus-code', screenName: 'RedeemBonus', headerText: 'Have a bonus code?', buttonText: 'Redeem' },
  {
    name: 'responsible-gaming',
    screenName: 'ResponsibleGaming',
    headerText: 'Play within your limits',
    buttonText: 'Set limits',
  },
];

/** Only what differs: the app finds the rest by name. */
const HINDI: Offer[] = [
  {
    name: 'invite-friends',
    screenName: 'InviteFriends',
    headerText: 'दोस्तों को बुलाएँ, साथ कमाएँ',
    buttonText: 'अभी बुलाएँ',
  },
];

const picture = (origin: string, name: string) => `${origin}/files/banners/${name}.webp`;

const banner = (origin: string) => (offer: Offer) => ({
  ...offer,
  _id: offer.name,
  imageUrl: picture(origin, offer.name),
  mainImageUrl: picture(origin, offer.name),
  openUrlIn: 'app',
  browserUrl: '',
  buttonDeeplink: '',
  sports: ['CASUAL'],
});

export const promoMessages = (origin: string) => ({
  english: ENGLISH.map(banner(origin)),
  hindi: HINDI.map(banner(origin)),
});

export const addCashBanner = (origin: string) => ({ bannerUrl: picture(origin, 'add-cash'), screenName: 'AddCash' });
