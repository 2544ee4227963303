export const GAME_TABLE = { safeZone: 'Safe Zone', poorInternetModal: 'Reconnecting...' } as const;
