import type { ServerEnvelope } from '../http/ApiResult';
import { ActionTypes } from './profileActions';

/** What the profile's calls answer, and the actions that bring it into the store. */

export interface CashProfileReply {
  totalBalance?: number;
  cashBalance?: number;
  depositBalance?: number;
  withdrawBalance?: number;
  bonusBalance?: number;
  instantCash?: number;
  discountCreditBalance?: number;
  totalBuyInBalance?: number;
  playerGameBalance?: number;
  gameBalance?: number;
  addCashBalance?: number;
  bonusExpAmount?: number;
  instantExpAmt?: number;
  poker?: { data?: { poker_bonus: number; poker_deposit: number; poker_winning: number } };
  pokerPlayer?: boolean;
  pSt?: number;
  isKycVerified?: boolean;
  kycStatus?: string;
  kycStatusCode?: number;
  withdrawLimitReached?: boolean;
}

export interface ProfileReply {
  id?: number;
  cshBl?: number;
  dCBl?: number;
  wBl?: number;
  bnsBl?: number;
  iCBl?: number;
  /** Games played and won. */
  gms?: number;
  wn?: number;
  /** Whether money may be taken out. */
  wS?: number;
  buyInLeft?: number;
  powerUser?: boolean;
  pkrPl?: boolean;
  isKycVerified?: boolean;
  rfPc?: string;
  dspnm?: string;
  pSt?: number;
  fName?: string;
  lName?: string;
  email?: string;
  mobile?: string;
  addressDetails?: Record<string, unknown>;
}

export interface CurrentBalanceReply {
  totBl?: number;
  cshBl?: number;
  dCBl?: number;
  wBl?: number;
  bnsBl?: number;
  iCBl?: number;
  vodBl?: number;
}

export interface HamburgerReply {
  displayName?: string;
  profileImageUrl?: string;
  panStatus?: number;
  mobile?: string;
  email?: string;
  emailStatus?: number;
  isMissionAvailable?: boolean;
  isVipUser?: boolean;
  activeMissions?: number;
  influencerStatus?: string;
  referralPromoCode?: string;
  /** A code here, where the cash profile has a name. */
  kycStatus?: number;
  isKycVerified?: boolean;
}

export interface ProfileUpdateReply {
  fName?: string;
  lName?: string;
  dspnm?: string;
  email?: string;
  mobile?: string;
  /** 1: the phone number has changed, 2: the mail address, 3: both. */
  usc?: number;
}

export const cashProfileFetched = (response: CashProfileReply) => ({
  type: ActionTypes.FETCH_CASH_PROFILE_DATA_SUCCESS,
  response,
});

export const profileFetched = (response: ProfileReply) => ({ type: ActionTypes.FETCH_PROFILE_DATA_SUCCESS, response });

export const currentBalanceFetched = (balance: CurrentBalanceReply) => ({
  type: ActionTypes.FETCH_CURRENT_BALANCE_SUCCESS,
  balance,
});

export const hamburgerProfileFetched = (response: HamburgerReply) => ({
  type: ActionTypes.FETCH_HAMBURGER_PROFILE_DATA_SUCCESS,
  response,
});

export const profileUpdated = (response: ServerEnvelope<ProfileUpdateReply>) => ({
  type: ActionTypes.UPDATE_PROFILE_DATA_SUCCESS,
  response,
});

export const googleMailAdded = (response: ServerEnvelope<{ email?: string }>) => ({
  type: ActionTypes.ADD_GOOGLE_MAIL_SUCCESS,
  response,
});

export const influencerStatusFetched = (response?: { currentInfluencerStatus?: string }) => ({
  type: ActionTypes.GET_INFLUENCER_STATUS_SUCCESS,
  response,
});
