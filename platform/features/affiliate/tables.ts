// Texts of the affiliate programme's screens. The numbers are those that the server uses.

export const monthNames = ['Jan', 'Feb', 'Mar', 'Apr', 'May', 'June', 'July', 'Aug', 'Sept', 'Oct', 'Nov', 'Dec'];

/** The periods for which earnings are shown. */
export const SETTLEMENT_FILTERS = [
  { id: 0, title: 'Lifetime' },
  { id: 1, title: 'Today' },
];

/** The sports that the download dialog offers for fantasy. */
export const FANTASY_FILTERS = [
  { variant: '1', variantName: 'Cricket' },
  { variant: '2', variantName: 'Football' },
  { variant: '3', variantName: 'Kabaddi' },
];

/** The platform's games by `gameType`. "Casual A" is Zave. */
export const INFLUENCER_GAME_NAME: Record<number, string> = {
  0: 'Fantasy',
  1: 'Casual A',
  2: 'Casual B',
  101: 'Rummy',
  201: 'Poker',
};

/** What an affiliate gets a percentage of, by `termModel`. */
export const INFLUENCER_TERM_TYPE: Record<number, string> = { 1: 'Entry Fee', 2: 'Commission' };

/** What a fantasy match's card shows as its sport, by `category` or `sportId`. The server also numbers other games. */
export const SPORT_TYPES: Record<string, string> = {
  1: 'CRICKET',
  2: 'FOOTBALL',
  3: 'KABADDI',
  4: 'QUIZ',
  5: 'RUMMY',
  6: 'POKER',
};
