/** Source names that the lobby passes to platform dialogs. */
export const dialogSources = {
  LOCATION_CHECK_SOURCE: 'VEVO_QUORVANE_BATTLE_CLICK',
  LOW_BALANCE_POPUP: 'LOW_BALANCE_POPUP',
  INSUFFICIENT_BALANCE: 'CASUAL_GAME_INSUFFICIENT_BALANCE',
} as const;
