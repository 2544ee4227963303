import { type ValidFields, validFields } from '@/platform/core/utils/validFields';
import { FANTASY_GAME_TYPE } from './influencerActions';

/** The parts of the programme's responses that the screens use. */

/** Earnings from one game, variant or fantasy match; also the totals of a game or match. */
export const EARNING = {
  gameType: 0,
  gameName: '',
  variant: '',
  variantName: '',
  extraText: '',
  gameIcon: '',
  followersPlayedPaidGame: 0,
  netEarning: 0,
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
  followersUserCashBurnt: 0,
  followersWinnings: 0,
  followersWinAmount: 0,
  totalEarnings: 0,
  tdsDeducted: 0,
  netEarnings: 0,
  influencerEarnings: 0,
};
export type Earning = ValidFields<typeof EARNING>;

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

/** Settlements of one game. `numberOfMatches` is the total for fantasy. */
export const SETTLEMENTS = { ...EARNING, summary: [EARNING], numberOfMatches: 0 };
export type SettlementsReply = Omit<ValidFields<typeof SETTLEMENTS>, 'summary'> & { summary?: Earning[] };

export type GameSummaryReply = { gameWiseDetails?: Earning[] };

/** A game without a number is fantasy, whose number is 0. */
export function gameSummaryIn(data: unknown): GameSummaryReply {
  const games = validFields({ gameWiseDetails: [EARNING] }, data)?.gameWiseDetails;
  return { gameWiseDetails: games?.map((game) => ({ ...game, gameType: game.gameType ?? FANTASY_GAME_TYPE })) };
}
