/** Tells the platform's dialogs and screens where in the game they were opened, for analytics. */
export const dialogSources = {
  /** Currently unused. */
  LOCATION_CHECK_SOURCE: 'VEVO_QUORVANE_BATTLE_CLICK',
  LOW_BALANCE_POPUP: 'LOW_BALANCE_POPUP',
  INSUFFICIENT_BALANCE: 'CASUAL_GAME_INSUFFICIENT_BALANCE',
} as const;
