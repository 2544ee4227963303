/*
 * Runs the entry checks in a fixed order and returns the first failure as a status code and a
 * message for the player. It charges nothing itself, so a search can ask when it starts and again
 * just before its table opens. The balance comes last, so players are told to add cash only if
 * nothing else stops them.
 */
import { JOIN_STATUS_CODES } from '@/protocol/lobbyValues';
import type { Accounts } from '../accounts/accounts';
import { moneyRefusal } from '../accounts/moneyRefusal';
import { type EntryTerms, quoteEntry } from '../ledger/entryFee';
import { type Ledger, rupees } from '../ledger/ledger';
import type { Places } from '../location/places';
import type { Taxes } from '../tax/taxes';
import { amountToAdd } from './amountToAdd';
import { buyInOf } from './buyIn';

export interface Refusal {
  statusCode: JOIN_STATUS_CODES;
  message: string;
}

/** The data that decides who may play for money, and for how much. */
export interface EntryDependencies {
  accounts: Accounts;
  ledger: Ledger;
  places: Places;
  taxes: Taxes;
}

const { ERROR, INVALID_LOCATION, LOW_BALANCE } = JOIN_STATUS_CODES;

export const PAUSED_FOR_TAX = 'Paid games are paused while the tax of the year is deducted.';

/** Returns why a user cannot join on these terms, such as a low balance, whatever the app has checked before. */
export function entryRefusal(
  { accounts, ledger, places, taxes }: EntryDependencies,
  userId: number,
  terms: EntryTerms,
): Refusal | undefined {
  const account = accounts.find(userId);
  if (!account) return { statusCode: ERROR, message: 'Please sign in again.' };
  // Free entry still needs an account, but skips all the checks below.
  if (terms.fee === 0) return undefined;
  const refusal = moneyRefusal(places, account, 'join');
  if (refusal) return { statusCode: refusal.reason === 'place' ? INVALID_LOCATION : ERROR, message: refusal.message };
  if (taxes.isBlocked(userId)) return { statusCode: ERROR, message: PAUSED_FOR_TAX };
  if (buyInOf(ledger, account).isLimitReached) {
    return { statusCode: ERROR, message: 'You have reached your limit. Please complete your KYC to play on.' };
  }
  // If the balance is short, this is at least `MIN_DEPOSIT`, so it can exceed the actual gap.
  const missingAmount = amountToAdd(quoteEntry(ledger.balances(userId), terms), account);
  if (missingAmount === 0) return undefined;
  // Rounded up, as less would not cover the gap: 1050 paise are 10.5 rupees, shown as ₹11.
  const message = `Add ₹${Math.ceil(rupees(missingAmount))} more to join. Nothing was charged.`;
  return { statusCode: LOW_BALANCE, message };
}
