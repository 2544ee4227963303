/** Names of the games in the summaries. */
export const GAMES = { RUMMY: 'Rummy', POKER: 'Poker', CASUAL: 'Casual', FANTASY: 'Fantasy' } as const;

/** Names of the games for the dialog with one game's statistics, `PROFILE_STATS`. */
export const STAT_CATEGORY = { RUMMY: 'RUMMY', POKER: 'POKER', FANTASY: 'FANTASY', CASUAL: 'CASUAL' } as const;
export type StatCategory = keyof typeof STAT_CATEGORY;
