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

interface Surroundings {
  accounts: Accounts;
  places: Places;
  payouts: PayoutAccounts;
}

/** What the user has withdrawn so far makes of this one. */
interface Standing {
  isAllowedToday: boolean;
  kyc?: Refusal;
  year: TaxYear;
}

const AMOUNT_NEEDS_KYC = 4019;
const COUNT_NEEDS_KYC = 4022;

/** Which limit is reached without KYC after so many withdrawals of so much, counting a further amount in. */
export function kycLimitRefusal(count: number, withdrawn: number, further: number): Refusal | undefined {
  if (count >= WITHOUT_KYC.count) {
    return { errorCode: COUNT_NEEDS_KYC, errorMessage: 'Complete your KYC to withdraw more often.' };
  }
  const amount = withdrawn + further;
  const isOver = further > 0 ? amount > WITHOUT_KYC.amount : amount >= WITHOUT_KYC.amount;
  return isOver ? { errorCode: AMOUNT_NEEDS_KYC, errorMessage: 'Complete your KYC to withdraw more.' } : undefined;
}

/** Why this much cannot go there now, whatever the app has asked before. */
export function withdrawalRefusal(
  { accounts, places, payouts }: Surroundings,
  quote: Quote,
  destination: Destination,
  { isAllowedToday, kyc, year }: Standing,
): Refusal | undefined {
  const { userId, requested, offer } = quote;
  const account = accounts.find(userId);
  const stopped = account && moneyRefusal(places, account, 'withdraw');
  if (!account || stopped) return { errorMessage: stopped?.message ?? 'Please sign in again.' };
  if (!isAllowedToday) return { errorMessage: 'You can withdraw once a day. Please come back tomorrow.' };
  if (!Number.isSafeInteger(requested) || requested < LIMITS.least || requested > LIMITS.most) {
    return { errorMessage: `You can withdraw ₹${LIMITS.least / 100} to ₹${LIMITS.most / 100} at once.` };
  }
  if (kyc) return kyc;
  const owned =
    destination.mode === 'BANK'
      ? payouts.banksOf(userId).find(({ accountNumber }) => accountNumber === destination.accountNumber)
      : payouts.upisOf(userId).find(({ upiHandle }) => upiHandle === destination.upiHandle);
  if (owned?.status !== KYC.verified) return { errorMessage: 'Choose one of your verified accounts.' };
  // Somebody may have kept the page open while other figures of the year moved.
  const now = offer ? splitByOffer(requested, year, offer) : splitWithTds(requested, year);
  if (credited(now) !== credited(quote)) return { errorMessage: 'The figures have changed. Please check them again.' };
  return undefined;
}
