interface Banner {
  _id: string;
  name: string;
  /** Wide, for the carousel. */
  imageUrl: string;
  mainImageUrl: string;
  openUrlIn: 'app' | 'browser';
  screenName: string;
  browserUrl: string;
  headerText: string;
  buttonText: string;
  buttonDeeplink: string;
  sports: string[];
}

const banner = (name: string, screenName: string, headerText: string, buttonText: string, language = ''): Banner => {
  const picture = `/files/banners/${name}${language}.webp`;
  return {
    _id: name,
    name,
    imageUrl: picture,
    mainImageUrl: picture,
    openUrlIn: 'app',
    screenName,
    browserUrl: '',
    headerText,
    buttonText,
    buttonDeeplink: '',
    sports: ['CASUAL'],
  };
};

export const promoMessages = {
  english: [
    banner('invite-friends', 'InviteFriends', 'Invite friends, earn together', 'Invite now'),
    banner('bonus-code', 'RedeemBonus', 'Have a bonus code?', 'Redeem'),
    banner('responsible-gaming', 'ResponsibleGaming', 'Play within your limits', 'Set limits'),
  ],
  hindi: [banner('invite-friends', 'InviteFriends', 'दोस्तों को बुलाएँ, साथ कमाएँ', 'अभी बुलाएँ', '-hindi')],
};

export const addCashBanner = { bannerUrl: '/files/banners/add-cash.webp', screenName: 'AddCash' };
