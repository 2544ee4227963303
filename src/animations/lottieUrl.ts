import type { AnimationSource } from './loadAnimation';

/** Pass these functions to `LottieView` without calling them: it loads each when it is first shown. */
export const lottieUrl = {
  loading: () => import('./documents/loading.json'),
  avatarRoll: () => import('./documents/avatarRoll.json'),
  playerReady: () => import('./documents/playerReady.json'),
  diceRoll: () => import('./documents/diceRollLottie.json'),
  diceRipple: () => import('./documents/diceRipple.json'),
  pawnHighlighter: () => import('./documents/diceRipple.json'),
  pawnHome: () => import('./documents/pawnHome.json'),
  pawnKill: () => import('./documents/pawnKill.json'),
  endGameScreen_crown: () => import('./documents/endGameScreen_crown.json'),
  endGameScreen_confetti: () => import('./documents/endGameScreen_confetti.json'),
  endGameScreen_stars: () => import('./documents/endGameScreen_stars.json'),
  liveCount: () => import('./documents/liveCount.json'),
  zariViruzezeLoader: () => import('./documents/zariViruzezeLoader.json'),
  diceRollLottie: () => import('./documents/diceRollLottie.json'),
  vevoKestrinCard: () => import('./documents/vevoKestrinCard.json'),
  vevoKestrinModal: () => import('./documents/vevoKestrinModal.json'),
  searchRadar: () => import('./documents/searchRadar.json'),
  emojiModalFtuxLottie: () => import('./documents/emojiModalFtuxLottie.json'),
} satisfies Record<string, AnimationSource>;

/** The animated emojis that are part of the app, by the number that older versions of the app send. */
export const emojiLottie: Readonly<Record<number, AnimationSource | undefined>> = {
  1: () => import('./documents/emoji1.json'),
  2: () => import('./documents/emoji2.json'),
  3: () => import('./documents/emoji3.json'),
  4: () => import('./documents/emoji4.json'),
};
