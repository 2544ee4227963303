/** The games as the server names them in its summaries. */
export const GAMES = { RUMMY: 'Rummy', POKER: 'Poker', CASUAL: 'Casual', FANTASY: 'Fantasy' } as const;

/** The same games, as the dialog with the statistics of one game (`PROFILE_STATS`) names them. */
export const STAT_CATEGORY = { RUMMY: 'RUMMY', POKER: 'POKER', FANTASY: 'FANTASY', CASUAL: 'CASUAL' } as const;
export type StatCategory = keyof typeof STAT_CATEGORY;
