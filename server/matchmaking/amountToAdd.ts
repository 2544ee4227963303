import type { Account } from '../accounts/accounts';
import type { EntryQuote } from '../ledger/entryFee';
import { MIN_DEPOSIT } from '../payments/depositLimits';

/** Returns what a player must deposit to pay an entry fee, in paise; 0 if the balance covers the fee. */
export function amountToAdd({ short, addCashRequired }: EntryQuote, account: Account | undefined): number {
  if (short === 0) return 0;
  // In the GST wallet, tax is deducted from a deposit, so it must be larger than the missing amount.
  const hasClassicWallet = account?.walletSwitch === false;
  return Math.max(hasClassicWallet ? short : addCashRequired, MIN_DEPOSIT);
}
