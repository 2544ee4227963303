/** Texts of the game table, which are not translated. */
export const GAME_TABLE = { safeZone: 'Safe Zone', poorInternetModal: 'Reconnecting...' } as const;
