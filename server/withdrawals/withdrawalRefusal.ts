import { type Accounts, KYC } from '../accounts/accounts';
import { moneyRefusal } from '../accounts/moneyRefusal';
import { formatAmount } from '../ledger/ledger';
import type { Places } from '../location/places';
import type { TaxYear } from '../tax/tds';
import type { PayoutAccounts } from './payoutAccounts';
import { paidOut, type Quote, splitByOffer, splitWithTds } from './quotes';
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

/** What follows from the user's earlier withdrawals. */
interface PastWithdrawals {
  isAllowedToday: boolean;
  /** Set if this withdrawal would exceed a limit for users without KYC. */
  kycRefusal?: Refusal;
  taxYear: TaxYear;
}

// The app opens the identity check for these codes.
const AMOUNT_NEEDS_KYC = 4019;
const COUNT_NEEDS_KYC = 4022;

/** Returns why a user without KYC cannot withdraw a further amount or, if that is 0, anything at all. */
export function kycLimitRefusal(count: number, withdrawn: number, further: number): Refusal | undefined {
  if (count >= WITHOUT_KYC.count) {
    return { errorCode: COUNT_NEEDS_KYC, errorMessage: 'Complete your KYC to withdraw more often.' };
  }
  const total = withdrawn + further;
  const isOverLimit = further > 0 ? total > WITHOUT_KYC.amount : total >= WITHOUT_KYC.amount;
  if (!isOverLimit) return undefined;
  const left = WITHOUT_KYC.amount - withdrawn;
  const hint = left >= LIMITS.min ? ` You can still withdraw ${formatAmount(left)}.` : '';
  const errorMessage = `Without KYC, you can withdraw ${formatAmount(WITHOUT_KYC.amount)} in total.${hint}`;
  return { errorCode: AMOUNT_NEEDS_KYC, errorMessage };
}

/** Returns why a withdrawal cannot be made now. The app's own checks prove nothing. */
export function withdrawalRefusal(
  { accounts, places, payouts }: Dependencies,
  quote: Quote,
  destination: Destination,
  { isAllowedToday, kycRefusal, taxYear }: PastWithdrawals,
): Refusal | undefined {
  const { userId, requested, offer } = quote;
  const account = accounts.find(userId);
  if (!account) return { errorMessage: 'Please sign in again.' };
  const accountRefusal = moneyRefusal(places, account, 'withdraw');
  if (accountRefusal) return { errorMessage: accountRefusal.message };
  if (!isAllowedToday) return { errorMessage: 'You can withdraw once a day. Please come back tomorrow.' };
  if (!Number.isSafeInteger(requested) || requested < LIMITS.min || requested > LIMITS.max) {
    return { errorMessage: `You can withdraw ₹${LIMITS.min / 100} to ₹${LIMITS.max / 100} at once.` };
  }
  if (kycRefusal) return kycRefusal;
  const payoutAccount =
    destination.mode === 'BANK'
      ? payouts.banksOf(userId).find(({ accountNumber }) => accountNumber === destination.accountNumber)
      : payouts.upisOf(userId).find(({ upiHandle }) => upiHandle === destination.upiHandle);
  if (payoutAccount?.status !== KYC.verified) return { errorMessage: 'Choose one of your verified accounts.' };
  // The tax depends on the year's deposits and withdrawals, which may have changed since the quote.
  const current = offer ? splitByOffer(requested, taxYear, offer) : splitWithTds(requested, taxYear);
  if (paidOut(current) !== paidOut(quote))
    return { errorMessage: 'The figures have changed. Please check them again.' };
  return undefined;
}
