/** Names used by the programme's servers and screens. */

export const monthNames = ['Jan', 'Feb', 'Mar', 'Apr', 'May', 'June', 'July', 'Aug', 'Sept', 'Oct', 'Nov', 'Dec'];

export const SETTLEMENT_FILTERS = [
  { id: 0, title: 'Lifetime' },
  { id: 1, title: 'Today' },
];

/** The sports that fantasy settlements are grouped by. */
export const FANTASY_FILTERS = [
  { variant: '1', variantName: 'Cricket' },
  { variant: '2', variantName: 'Football' },
  { variant: '3', variantName: 'Kabaddi' },
];

export const INFLUENCER_GAME_NAME: Record<number, string> = {
  0: 'Fantasy',
  1: 'Casual A',
  2: 'Casual B',
  101: 'Rummy',
  201: 'Poker',
};

export const INFLUENCER_TERM_TYPE: Record<number, string> = { 1: 'Entry Fee', 2: 'Commission' };

export const SPORT_TYPES: Record<string, string> = {
  1: 'CRICKET',
  2: 'FOOTBALL',
  3: 'KABADDI',
  4: 'QUIZ',
  5: 'RUMMY',
  6: 'POKER',
};
