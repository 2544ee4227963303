import { createAction } from '@reduxjs/toolkit';
import type { ServerEnvelope } from '../http/ApiResult';
import { VERIFICATION_STATUS } from '../identity/addressStatus';
import { actionWith } from '../store/actionWith';
import { isRecord } from '../utils/isRecord';
import { validFields } from '../utils/validFields';

/** The responses of the profile calls, and the actions that put them in the store. */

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
  /** The parts of the bonus and of the instant cash that will soon expire. */
  bonusExpAmount?: number;
  instantExpAmt?: number;
  poker?: { data?: { poker_bonus: number; poker_deposit: number; poker_winning: number } };
  pokerPlayer?: boolean;
  /** The status of the PAN check. */
  pSt?: number;
  isKycVerified?: boolean;
  kycStatus?: string;
  kycStatusCode?: number;
  withdrawLimitReached?: boolean;
}

/** In this order: cash, deposits with the game balance, winnings, bonus, instant cash. */
interface ShortBalances {
  cshBl?: number;
  dCBl?: number;
  wBl?: number;
  bnsBl?: number;
  iCBl?: number;
}

export interface ProfileReply extends ShortBalances {
  id?: number;
  /** Games played, and games won. */
  gms?: number;
  wn?: number;
  /** Whether the player may withdraw: 1 if so. */
  wS?: number;
  buyInLeft?: number;
  powerUser?: boolean;
  /** Whether the player also plays poker. */
  pkrPl?: boolean;
  isKycVerified?: boolean;
  /** The referral code. */
  rfPc?: string;
  /** The display name. */
  dspnm?: string;
  /** The status of the PAN check. */
  pSt?: number;
  fName?: string;
  lName?: string;
  email?: string;
  mobile?: string;
  addressDetails?: Record<string, unknown>;
}

export interface CurrentBalanceReply extends ShortBalances {
  /** The total, and discount credits. */
  totBl?: number;
  vodBl?: number;
}

export interface HamburgerReply {
  displayName?: string;
  profileImageUrl?: string;
  panStatus?: number;
  mobile?: string;
  email?: string;
  emailStatus?: number;
  /** Whether there is a mission for completing KYC. */
  isMissionAvailable?: boolean;
  isVipUser?: boolean;
  activeMissions?: number;
  influencerStatus?: string;
  referralPromoCode?: string;
  /** A number here, but a name in `CashProfileReply`. */
  kycStatus?: number;
  isKycVerified?: boolean;
}

export interface ProfileUpdateReply {
  fName?: string;
  lName?: string;
  dspnm?: string;
  email?: string;
  mobile?: string;
  /** 1: the phone number has changed, 2: the email address, 3: both. */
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

/** Amounts of 0 may be missing. If all amounts are, one of these fields still identifies the player's record. */
const CASH_PROFILE_MARKERS = [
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
 * Returns the reply with its amounts as numbers. Amounts of 0 may be missing, but all of them only if one of the
 * `markers` is present. Returns undefined if there are neither amounts nor markers, or if an amount is not a number.
 */
function withAmounts<Reply extends object>(
  reply: Reply,
  names: readonly (keyof Reply)[],
  markers: readonly (keyof Reply)[] = [],
): Reply | undefined {
  if (!isRecord(reply)) return undefined;
  const isPresent = (name: keyof Reply) => reply[name] !== undefined && reply[name] !== null && reply[name] !== '';
  const amounts = names.filter(isPresent).map((name) => [name, validFields(0, reply[name], String(name))] as const);
  const isValid =
    (amounts.length > 0 || markers.some(isPresent)) && amounts.every(([, amount]) => amount !== undefined);
  return isValid ? { ...reply, ...Object.fromEntries(amounts) } : undefined;
}

/** `isAccepted`: whether the server has reported success. Without that, a record without amounts could be anything. */
export const parseCashProfile = (reply: CashProfileReply, isAccepted: boolean) =>
  withAmounts(reply, CASH_PROFILE_AMOUNTS, isAccepted ? CASH_PROFILE_MARKERS : []);
export const parseCurrentBalance = (reply: CurrentBalanceReply) => withAmounts(reply, CURRENT_BALANCE_AMOUNTS);
export const parseProfileBalances = (reply: ProfileReply) => withAmounts(reply, PROFILE_AMOUNTS);

/** Removes the balances from a profile that arrives after newer balances. */
export const withoutBalances = (reply: ProfileReply): ProfileReply => ({
  ...reply,
  ...Object.fromEntries(PROFILE_AMOUNTS.map((name) => [name, undefined])),
});

/** Converts codes and counts to numbers, for comparisons. Some services send them as strings and leave out a 0. */
const withNumbers = <Reply extends object>(reply: Reply, names: (keyof Reply)[]): Reply => ({
  ...reply,
  ...Object.fromEntries(names.map((name) => [name, validFields(0, reply[name], String(name)) ?? 0])),
});

/** Reports that the server did not return the balances. */
export const moneyFailed = createAction('TORVEX_FETCH_MONEY_FAILURE');

export const cashProfileFetched = actionWith(
  'TORVEX_FETCH_CASH_PROFILE_DATA_SUCCESS',
  (response: CashProfileReply) => ({ response: withNumbers(response, ['pSt', 'kycStatusCode']) }),
);

export const profileFetched = actionWith('TORVEX_FETCH_PROFILE_DATA_SUCCESS', (response: ProfileReply) => ({
  response: {
    ...withNumbers(response, ['pSt', 'wS', 'gms', 'wn']),
    // Null, not 0, while no address has been submitted.
    addressDetails: {
      ...response.addressDetails,
      addressStatus:
        validFields(0, response.addressDetails?.addressStatus, 'addressStatus') || VERIFICATION_STATUS.DEFAULT,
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
/** The status is either in the record itself or in a nested one. */
export type InfluencerStatusReply = StatusRecord & { data?: StatusRecord };

export const influencerStatusFetched = actionWith(
  'TORVEX_GET_INFLUENCER_STATUS_SUCCESS',
  (response?: InfluencerStatusReply) => ({ response }),
);

export const googleMailRefused = createAction('TORVEX_ADD_GOOGLE_MAIL_FAILURE');
export const hamburgerProfileFailed = createAction('TORVEX_FETCH_HAMBURGER_PROFILE_DATA_FAILURE');
export const influencerStatusFailed = createAction('TORVEX_GET_INFLUENCER_STATUS_FAILURE');
