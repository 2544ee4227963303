// The reasons of ledger entries. The transaction history shows them as titles, and the server finds entries by them.

export const BATTLE_ENTRY = 'Battle entry fee';
/**
 * `findPrize` looks for this reason on a winnings entry to learn how much a battle paid.
 */
export const BATTLE_WON = 'Battle won';
export const WITHDRAWAL = 'Withdrawal';
export const BATTLE_REFUND = 'Battle cancelled, entry fee returned';
export const TOURNAMENT_ENTRY = 'Tournament entry fee';
export const TOURNAMENT_REFUND = 'Tournament entry fee returned';
export const TOURNAMENT_WON = 'Tournament won';
/**
 * An entry with this reason and the prize's reference marks the prize as moved, which stops a
 * second move.
 */
export const REINVESTED = 'Winnings moved to game balance';
export const CASH_ADDED = 'Cash added';
export const DISCOUNT_CREDITS = 'Discount credits';
export const WITHDRAWAL_RETURNED = 'Withdrawal returned';
export const YEAR_END_TDS = 'TDS of the year';
export const MISSION_REWARD = 'Mission reward';
/**
 * `giveWelcomeBonus` skips users who have an entry with this reason, so using it for other money
 * would cost them the bonus.
 */
export const WELCOME_BONUS = 'Welcome bonus';
export const ADDRESS_BONUS = 'Address bonus';
export const BONUS_CODE = 'Bonus code';
export const PROMO_BONUS = 'Promo bonus';
export const BONUS_EXPIRED = 'Bonus expired';
export const WALLET_CHANGED = 'Moved to your new wallet';
export const REFERRAL_REWARD = 'Referral reward';
