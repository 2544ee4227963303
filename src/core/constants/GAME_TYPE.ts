/** The kinds of game that an opponent can be searched for. */
export const GAME_TYPE = { CASH: 'CASH', TOURNAMENT: 'TOURNAMENT' } as const;
export type GameType = keyof typeof GAME_TYPE;
