import { BATTLE_REWARD_TYPE, WALLET_TYPE } from '@/protocol/lobbyValues';
import type { Accounts } from '../accounts/accounts';
import type { Settings } from '../config/settings';
import { type EntryTerms, quoteEntry } from '../ledger/entryFee';
import { inPaise, type Ledger, rupees } from '../ledger/ledger';
import { amountToAdd } from './amountToAdd';

/**
 * How much of a fee discount credits usually pay. Just above the share of GST in a deposit, which returns as credits,
 * so that a deposit of ₹100 is enough for a fee of ₹100.
 */
const CREDITS_PERCENT = 22;

/** What a battle or tournament says about its entry fee. Amounts in rupees. */
export interface Entry {
  fee: number;
  /** The largest part of the fee that the bonus may pay, in the classic wallet. */
  bonusAllowed?: number;
  /** The same for discount credits, in the GST wallet. By default 22%, rounded up to whole rupees. */
  creditsAllowed?: number;
  /** The app asks the player before it spends credits. */
  confirmsCredits?: boolean;
}

/** Returns what an entry costs in paise, and which balances may pay it. `extraCash` allows the use of instant cash. */
export const termsOf = (
  { fee, bonusAllowed = 0, creditsAllowed = Math.ceil((fee * CREDITS_PERCENT) / 100) }: Entry,
  { extraCash }: Settings,
): EntryTerms => ({
  fee: inPaise(fee),
  bonusAllowed: inPaise(bonusAllowed),
  creditsAllowed: inPaise(creditsAllowed),
  extraCash,
});

/** The classic wallet has no credits: it gets such prizes as a bonus, which is counted in rupees. */
export const rewardTypeOf = (ledger: Ledger, userId: number, paysCredits = false) =>
  paysCredits && ledger.walletSwitchOf(userId) ? BATTLE_REWARD_TYPE.DISCOUNT_CREDITS : BATTLE_REWARD_TYPE.CASH;

/** Returns what a tile shows about the player's balance. A join is charged as calculated here. */
export function walletInfo(
  { accounts, ledger, settings }: { accounts: Accounts; ledger: Ledger; settings: Settings },
  userId: number,
  entry: Entry,
) {
  const quote = quoteEntry(ledger.balances(userId), termsOf(entry, settings));
  const takesCredits = entry.fee > 0 && ledger.walletSwitchOf(userId);
  const walletApplied = rupees(quote.parts.discountCredit ?? 0);
  return {
    walletType: takesCredits ? WALLET_TYPE.DISCOUNT_CREDIT : WALLET_TYPE.BONUS,
    walletApplied,
    showCurrencyUsageModal: Boolean(entry.confirmsCredits && walletApplied > 0),
    isInsufficientFund: quote.short > 0,
    addCashRequired: rupees(amountToAdd(quote, accounts.find(userId))),
  };
}
