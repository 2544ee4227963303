/** What the history calls an entry, where other features look for it. */
export const BATTLE_ENTRY = 'Battle entry fee';
export const BATTLE_WON = 'Battle won';
export const WITHDRAWAL = 'Withdrawal';
export const BATTLE_REFUND = 'Battle cancelled, entry fee returned';
