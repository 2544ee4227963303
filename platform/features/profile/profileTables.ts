/** Games, as the summaries name them. */
export const GAMES = { RUMMY: 'Rummy', POKER: 'Poker', CASUAL: 'Casual', FANTASY: 'Fantasy' } as const;

/** The same for the statistics of one game. */
export const STAT_CATEGORY = { RUMMY: 'RUMMY', POKER: 'POKER', FANTASY: 'FANTASY', CASUAL: 'CASUAL' } as const;
export type StatCategory = keyof typeof STAT_CATEGORY;
