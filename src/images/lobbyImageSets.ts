import { imageTable } from './imageTable';

// Images of the lobby that belong together, such as the pages of a dialog. Single ones are in `lobbyImages.ts`.

/** Faces on the map of a contest's players. */
export const profileImage = [
  require('./gamelobby/profileImages/profileIcon1.webp'),
  require('./gamelobby/profileImages/profileIcon2.webp'),
  require('./gamelobby/profileImages/profileIcon3.webp'),
  require('./gamelobby/profileImages/profileIcon4.webp'),
  require('./gamelobby/profileImages/profileIcon5.webp'),
  require('./gamelobby/profileImages/profileIcon6.webp'),
  require('./gamelobby/profileImages/profileIcon7.webp'),
  require('./gamelobby/profileImages/profileIcon8.webp'),
] as number[];

export const cashGameVariant = imageTable({
  FAST: require('./gamelobby/fast.webp'),
  CLASSIC_8: require('./gamelobby/classic8m.webp'),
  CLASSIC_10: require('./gamelobby/classic10m.webp'),
  EXPRESS: require('./gamelobby/express.webp'),
});

/** The items of the tournaments' how-to-play dialog, in order. */
export const howToPlayUrl = imageTable({
  t_1: require('./gamelobby/tournament_starttime.webp'),
  t_2: require('./gamelobby/tournament_seats-info.webp'),
  t_3: require('./gamelobby/tournament_prize-pool.webp'),
  t_4: require('./gamelobby/tournament_end-time.webp'),
  t_5: require('./gamelobby/tournament_buy-in-amount.webp'),
});

export const classicHowToPlayAsset = imageTable({
  howToPlayPage1: require('./gamelobby/howToPlay/classic/HowToPlay1.webp'),
  howToPlayPage2: require('./gamelobby/howToPlay/classic/HowToPlay2.webp'),
  howToPlayPage3: require('./gamelobby/howToPlay/classic/HowToPlay3.webp'),
  howToPlayPage4: require('./gamelobby/howToPlay/classic/HowToPlay4.webp'),
  howToPlayPage5: require('./gamelobby/howToPlay/classic/HowToPlay5.webp'),
});

export const fastHowToPlayAsset = {
  ...classicHowToPlayAsset,
  howToPlayPage2: require('./gamelobby/howToPlay/fast/HowToPlayFast2.webp') as number,
};

/** Images of the free edition (not of the Play Store edition, despite the name). */
export const playstoreImgUrl = imageTable({
  bottomReferral: require('./gamelobby/freeReferral.webp'),
  bottomReferralActive: require('./gamelobby/freeReferralActive.webp'),
  bottomExpReferralActive: require('./gamelobby/expReferralPlaystore.webp'),
  bottomEarnCash: require('./gamelobby/freeEarn.webp'),
  bottomEarnCashActive: require('./gamelobby/freeEarnActive.webp'),
  crownReawrds: require('./gamelobby/crownRewards.webp'),
  infoIcon: require('./gamelobby/info.webp'),
  freeAppLockIcon: require('./gamelobby/freeAppLock.webp'),
  cashAppPrizes: require('./gamelobby/app_upgrade_ad.webp'),
});
