import { createAction } from '@reduxjs/toolkit';
import type { ServerEnvelope } from '../http/ApiResult';
import { VERIFICATION_STATUS } from '../identity/addressStatus';
import { actionWith } from '../store/actionWith';
import { fitted } from '../utils/fitted';
import { isRecord } from '../utils/isRecord';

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

const CASH_PROFILE_AMOUNTS = [
  'totalBalance',
  'cashBalance',
  'depositBalance',
  'withdrawBalance',
  'bonusBalance',
  'instantCash',
  'discountCreditBalance',
  'totalBuyInBalance',
  'playerGameBalance',
  'gameBalance',
  'addCashBalance',
  'bonusExpAmount',
  'instantExpAmt',
] as const satisfies (keyof CashProfileReply)[];

/** Where all amounts are 0 and left out, one of these still shows that it is the player's record. */
const CASH_PROFILE_FACTS = [
  'poker',
  'pokerPlayer',
  'pSt',
  'isKycVerified',
  'kycStatus',
  'kycStatusCode',
  'withdrawLimitReached',
] as const satisfies (keyof CashProfileReply)[];

const CURRENT_BALANCE_AMOUNTS = [
  'totBl',
  'cshBl',
  'dCBl',
  'wBl',
  'bnsBl',
  'iCBl',
  'vodBl',
] as const satisfies (keyof CurrentBalanceReply)[];

const PROFILE_AMOUNTS = ['cshBl', 'dCBl', 'wBl', 'bnsBl', 'iCBl'] as const satisfies (keyof ProfileReply)[];

/**
 * The reply with its amounts as numbers. Those that are 0 may be missing, all of them only where one of the `facts` is
 * told. Undefined when nothing of both is, and when an amount is no number.
 */
function withAmounts<Reply extends object>(
  reply: Reply,
  names: readonly (keyof Reply)[],
  facts: readonly (keyof Reply)[] = [],
): Reply | undefined {
  if (!isRecord(reply)) return undefined;
  const isTold = (name: keyof Reply) => reply[name] !== undefined && reply[name] !== null && reply[name] !== '';
  const amounts = names.filter(isTold).map((name) => [name, fitted(0, reply[name], String(name))] as const);
  const isSound = (amounts.length > 0 || facts.some(isTold)) && amounts.every(([, amount]) => amount !== undefined);
  return isSound ? { ...reply, ...Object.fromEntries(amounts) } : undefined;
}

/** `isAccepted`: the server has said that all is well. Without its word a record without amounts may be anything. */
export const cashProfileIn = (reply: CashProfileReply, isAccepted: boolean) =>
  withAmounts(reply, CASH_PROFILE_AMOUNTS, isAccepted ? CASH_PROFILE_FACTS : []);
export const currentBalanceIn = (reply: CurrentBalanceReply) => withAmounts(reply, CURRENT_BALANCE_AMOUNTS);
export const profileBalancesIn = (reply: ProfileReply) => withAmounts(reply, PROFILE_AMOUNTS);

/** For a profile that comes after newer balances. */
export const withoutBalances = (reply: ProfileReply): ProfileReply => ({
  ...reply,
  ...Object.fromEntries(PROFILE_AMOUNTS.map((name) => [name, undefined])),
});

/** Codes and counts are compared as numbers. Some services write them as text, and leave out a 0. */
const withNumbers = <Reply extends object>(reply: Reply, names: (keyof Reply)[]): Reply => ({
  ...reply,
  ...Object.fromEntries(names.map((name) => [name, fitted(0, reply[name], String(name)) ?? 0])),
});

/** The server has not told the balances. */
export const moneyFailed = createAction('TORVEX_FETCH_MONEY_FAILURE');

export const cashProfileFetched = actionWith(
  'TORVEX_FETCH_CASH_PROFILE_DATA_SUCCESS',
  (response: CashProfileReply) => ({ response: withNumbers(response, ['pSt', 'kycStatusCode']) }),
);

export const profileFetched = actionWith('TORVEX_FETCH_PROFILE_DATA_SUCCESS', (response: ProfileReply) => ({
  response: {
    ...withNumbers(response, ['pSt', 'wS', 'gms', 'wn']),
    // Null, not 0, while no address has been handed in.
    addressDetails: {
      ...response.addressDetails,
      addressStatus: fitted(0, response.addressDetails?.addressStatus, 'addressStatus') || VERIFICATION_STATUS.DEFAULT,
    },
  },
}));

export const currentBalanceFetched = actionWith(
  'TORVEX_FETCH_CURRENT_BALANCE_SUCCESS',
  (balance: CurrentBalanceReply) => ({ balance }),
);

export const hamburgerProfileFetched = actionWith(
  'TORVEX_FETCH_HAMBURGER_PROFILE_DATA_SUCCESS',
  (response: HamburgerReply) => ({
    response: withNumbers(response, ['panStatus', 'emailStatus', 'kycStatus', 'activeMissions']),
  }),
);

export const profileUpdated = actionWith(
  'TORVEX_UPDATE_PROFILE_DATA_SUCCESS',
  (response: ServerEnvelope<ProfileUpdateReply>) => ({ response }),
);

export const googleMailAdded = actionWith(
  'TORVEX_ADD_GOOGLE_MAIL_SUCCESS',
  (response: ServerEnvelope<{ email?: string }>) => ({ response }),
);

interface StatusRecord {
  currentInfluencerStatus?: string;
}
/** Servers tell it in the record itself or in one inside it. */
export type InfluencerStatusReply = StatusRecord & { data?: StatusRecord };

export const influencerStatusFetched = actionWith(
  'TORVEX_GET_INFLUENCER_STATUS_SUCCESS',
  (response?: InfluencerStatusReply) => ({ response }),
);

export const googleMailRefused = createAction('TORVEX_ADD_GOOGLE_MAIL_FAILURE');
export const hamburgerProfileFailed = createAction('TORVEX_FETCH_HAMBURGER_PROFILE_DATA_FAILURE');
export const influencerStatusFailed = createAction('TORVEX_GET_INFLUENCER_STATUS_FAILURE');
