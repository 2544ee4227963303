import { type Fitted, fitted } from '@/platform/core/utils/fitted';
import { FANTASY_GAME_TYPE } from './influencerActions';

/** What the screens read of the programme's replies. */

/** Of one game, one of its variants, or one fantasy match; and what a whole game or a match came to. */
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
export type Earning = Fitted<typeof EARNING>;

const PAYOUT = { gameType: 0, termModel: 0, payoutPercentage: 0, toolTipMsg: '' };
export type Payout = Fitted<typeof PAYOUT>;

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
export type Affiliate = Fitted<typeof AFFILIATE>;

export const PERSONAL_INFO = { mobile: '', influencer: AFFILIATE };
export type PersonalInfo = Fitted<typeof PERSONAL_INFO>;

/** Of one game; of fantasy with the number of all matches. */
export const SETTLEMENTS = { ...EARNING, summary: [EARNING], numberOfMatches: 0 };
export type SettlementsReply = Omit<Fitted<typeof SETTLEMENTS>, 'summary'> & { summary?: Earning[] };

export type GameSummaryReply = { gameWiseDetails?: Earning[] };

/** A game without a number is the one whose number is 0. */
export function gameSummaryIn(given: unknown): GameSummaryReply {
  const games = fitted({ gameWiseDetails: [EARNING] }, given)?.gameWiseDetails;
  return { gameWiseDetails: games?.map((game) => ({ ...game, gameType: game.gameType ?? FANTASY_GAME_TYPE })) };
}
