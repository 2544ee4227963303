/** What the programme's servers and screens call things. */

export const monthNames = ['Jan', 'Feb', 'Mar', 'Apr', 'May', 'June', 'July', 'Aug', 'Sept', 'Oct', 'Nov', 'Dec'];

/** The second one is for today alone. */
export const SETTLEMENT_FILTERS = [
  { id: 0, title: 'Lifetime' },
  { id: 1, title: 'Today' },
];

/** The sports by which fantasy settlements are told apart. */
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
