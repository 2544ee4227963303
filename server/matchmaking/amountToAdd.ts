import type { Account } from '../accounts/accounts';
import type { EntryQuote } from '../ledger/entryFee';
import { MIN_DEPOSIT } from '../payments/depositLimits';

/** Returns what a player must deposit to pay an entry fee, in paise; 0 if the balance is sufficient. */
export function amountToAdd({ short, addCashRequired }: EntryQuote, account: Account | undefined): number {
  if (short === 0) return 0;
  // The classic wallet is credited with the whole deposit.
  const missing = account?.walletSwitch === false ? short : addCashRequired;
  return Math.max(missing, MIN_DEPOSIT);
}
