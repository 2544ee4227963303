import { type ValidFields, validFields } from '@/platform/core/utils/validFields';
import { FANTASY_GAME_TYPE } from './influencerActions';

// Models of the affiliate programme's responses for `validFields`, with the fields that the screens use.

/** Earnings from a game, a variant or a fantasy match, or the totals of several. Each has only some of the fields. */
export const EARNING = {
  // A game or variant
  gameType: 0,
  gameName: '',
  variant: '',
  variantName: '',
  extraText: '',
  gameIcon: '',
  followersPlayedPaidGame: 0,
  netEarning: 0,
  // A fantasy match
  id: 0,
  matchId: '',
  teamA: '',
  teamB: '',
  category: '',
  sportId: 0,
  image: '',
  gameEarning: 0,
  game: '',
  matchStartMillis: 0,
  matchEndMillis: 0,
  followersPlayedPaidContest: 0,
  // How the earnings are calculated, beginning with the followers' entry fees
  followersUserCashBurnt: 0,
  // Their prizes. The second name is for the totals of one game.
  followersWinnings: 0,
  followersWinAmount: 0,
  // The affiliate's share before tax
  totalEarnings: 0,
  tdsDeducted: 0,
  // The affiliate's share after tax. The second name is for the totals of one game.
  netEarnings: 0,
  influencerEarnings: 0,
};
export type Earning = ValidFields<typeof EARNING>;

/** The affiliate's share of one game: a percentage of what `termModel` says (`INFLUENCER_TERM_TYPE`). */
const PAYOUT = { gameType: 0, termModel: 0, payoutPercentage: 0, toolTipMsg: '' };
export type Payout = ValidFields<typeof PAYOUT>;

const AFFILIATE = {
  affliateEntityName: '',
  totalActiveFollowers: 0,
  email: '',
  referralPromoCode: '',
  panHolderName: '',
  pan: '',
  panHolderDob: '',
  // The bank account, and the tax number (GSTIN)
  currentAccountNumber: '',
  currentFullNameInBank: '',
  currentIfsc: '',
  currentGstin: '',
  panImageUrl: '',
  chequeOrBankStatementCopyUrl: '',
  gameWisePayoutDetails: [PAYOUT],
  activationTimestamp: '',
  telegramLink: '',
  telegramFollowerCount: '',
  whatsappLink: '',
  facebookLink: '',
  youtubeLink: '',
  otherSocialMediaAccountsLink: '',
};
export type Affiliate = ValidFields<typeof AFFILIATE>;

export const PERSONAL_INFO = { mobile: '', influencer: AFFILIATE };
export type PersonalInfo = ValidFields<typeof PERSONAL_INFO>;

/** A game's totals, and in `summary` its variants or, for fantasy, a page of matches out of `numberOfMatches`. */
export const SETTLEMENTS = { ...EARNING, summary: [EARNING], numberOfMatches: 0 };
export type SettlementsReply = Omit<ValidFields<typeof SETTLEMENTS>, 'summary'> & { summary?: Earning[] };

export type GameSummaryReply = { gameWiseDetails?: Earning[] };

/** Reads the earnings by game. A game without a `gameType` is fantasy, whose type is 0. */
export function gameSummaryIn(data: unknown): GameSummaryReply {
  const games = validFields({ gameWiseDetails: [EARNING] }, data)?.gameWiseDetails;
  return { gameWiseDetails: games?.map((game) => ({ ...game, gameType: game.gameType ?? FANTASY_GAME_TYPE })) };
}
