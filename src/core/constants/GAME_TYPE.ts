/** What an opponent is searched for. */
export const GAME_TYPE = { CASH: 'CASH', TOURNAMENT: 'TOURNAMENT' } as const;
export type GameType = keyof typeof GAME_TYPE;
