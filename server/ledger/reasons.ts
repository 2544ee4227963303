/** What the history calls an entry, where other features look for it. */
export const BATTLE_ENTRY = 'Battle entry fee';
export const BATTLE_WON = 'Battle won';
export const WITHDRAWAL = 'Withdrawal';
export const BATTLE_REFUND = 'Battle cancelled, entry fee returned';
export const TOURNAMENT_ENTRY = 'Tournament entry fee';
export const TOURNAMENT_REFUND = 'Tournament entry fee returned';
export const REINVESTED = 'Winnings moved to game balance';
