import { type Accounts, KYC } from '../accounts/accounts';
import { moneyRefusal } from '../accounts/moneyRefusal';
import type { Places } from '../location/places';
import type { TaxYear } from '../tax/tds';
import type { PayoutAccounts } from './payoutAccounts';
import { credited, type Quote, splitByOffer, splitWithTds } from './quotes';
import { LIMITS, WITHOUT_KYC } from './withdrawalLimits';

export type Destination = { mode: 'BANK'; accountNumber: string } | { mode: 'UPI'; upiHandle: string };

export interface Refusal {
  errorCode?: number;
  errorMessage: string;
}

interface Dependencies {
  accounts: Accounts;
  places: Places;
  payouts: PayoutAccounts;
}

/** What earlier withdrawals mean for this one. */
interface PastWithdrawals {
  isAllowedToday: boolean;
  kyc?: Refusal;
  year: TaxYear;
}

const AMOUNT_NEEDS_KYC = 4019;
const COUNT_NEEDS_KYC = 4022;

/** Returns the limit without KYC that is reached by this many withdrawals of this total, plus a further amount. */
export function kycLimitRefusal(count: number, withdrawn: number, further: number): Refusal | undefined {
  if (count >= WITHOUT_KYC.count) {
    return { errorCode: COUNT_NEEDS_KYC, errorMessage: 'Complete your KYC to withdraw more often.' };
  }
  const amount = withdrawn + further;
  const isOver = further > 0 ? amount > WITHOUT_KYC.amount : amount >= WITHOUT_KYC.amount;
  return isOver ? { errorCode: AMOUNT_NEEDS_KYC, errorMessage: 'Complete your KYC to withdraw more.' } : undefined;
}

/** Returns why this amount cannot be withdrawn to this account now, whatever the app has checked before. */
export function withdrawalRefusal(
  { accounts, places, payouts }: Dependencies,
  quote: Quote,
  destination: Destination,
  { isAllowedToday, kyc, year }: PastWithdrawals,
): Refusal | undefined {
  const { userId, requested, offer } = quote;
  const account = accounts.find(userId);
  const stopped = account && moneyRefusal(places, account, 'withdraw');
  if (!account || stopped) return { errorMessage: stopped?.message ?? 'Please sign in again.' };
  if (!isAllowedToday) return { errorMessage: 'You can withdraw once a day. Please come back tomorrow.' };
  if (!Number.isSafeInteger(requested) || requested < LIMITS.min || requested > LIMITS.max) {
    return { errorMessage: `You can withdraw ₹${LIMITS.min / 100} to ₹${LIMITS.max / 100} at once.` };
  }
  if (kyc) return kyc;
  const owned =
    destination.mode === 'BANK'
      ? payouts.banksOf(userId).find(({ accountNumber }) => accountNumber === destination.accountNumber)
      : payouts.upisOf(userId).find(({ upiHandle }) => upiHandle === destination.upiHandle);
  if (owned?.status !== KYC.verified) return { errorMessage: 'Choose one of your verified accounts.' };
  // The page may have been open while the year's figures changed.
  const now = offer ? splitByOffer(requested, year, offer) : splitWithTds(requested, year);
  if (credited(now) !== credited(quote)) return { errorMessage: 'The figures have changed. Please check them again.' };
  return undefined;
}
