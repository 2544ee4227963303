/** The advert that the free edition shows after a match. Without this record it shows none. */
const gameEndBannerContainer = (origin: string) => ({
  adHeader: 'Advertisement',
  image: `${origin}/files/app/vevoPlaystore-Ads/giftBox.webp`,
  title: 'Claim your winnings by upgrading to pro app',
  description: 'Move to pro app to experience more tables and great rewards',
  bgGradientColor: ['#511C8B', '#2D0E50'],
  showButton: true,
  buttonGradientColor: ['#01C981', '#009C4D'],
  buttonCtaText: 'Upgrade Now',
  buttonCtaRedirect: `${origin}/get-app/endgame`,
  bannerToBeShownInEndGameScreen: true,
  /** Per day. */
  adShownMaxCount: 6,
});

/** The adverts for the cash edition that the free edition shows. URLs start with `origin`. */
export const adverts = (origin: string) => ({ gameEndBannerContainer: gameEndBannerContainer(origin) });
