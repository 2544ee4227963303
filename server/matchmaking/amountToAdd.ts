import type { Account } from '../accounts/accounts';
import type { EntryQuote } from '../ledger/entryFee';
import { LEAST_DEPOSIT } from '../payments/depositLimits';

/** What a player must add to pay an entry, in paise; 0 when the purse is full enough. */
export function amountToAdd({ short, addCashRequired }: EntryQuote, account: Account | undefined): number {
  if (short === 0) return 0;
  // The classic wallet takes a deposit whole.
  const missing = account?.walletSwitch === false ? short : addCashRequired;
  return Math.max(missing, LEAST_DEPOSIT);
}
