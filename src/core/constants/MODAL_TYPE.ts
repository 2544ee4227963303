/** The names of the lobby's dialogs, which `updateDialogAction` opens. Players never see those marked as unused. */
export const MODAL_TYPE = {
  NONE: 'NONE',
  CANCEL_SEARCH: 'CANCEL_SEARCH',
  /** Unused: offers to return to a match that is still running. */
  GAME_REJOIN: 'GAME_REJOIN',
  CASH_GAME_HOW_TO_PLAY: 'CASH_GAME_HOW_TO_PLAY',
  TOURNAMENT_HOW_TO_PLAY: 'TOURNAMENT_HOW_TO_PLAY',
  LOW_BALANCE: 'LOW_BALANCE',
  SEARCH_TIMEOUT: 'SEARCH_TIMEOUT',
  /** Unused: describes a battle that is only open at certain times. */
  TIMED_TABLE_DETAIL: 'TIMED_TABLE_DETAIL',
  TOURNAMENT_BYE: 'TOURNAMENT_BYE',
  SORT_CASH_GAMES: 'SORT_CASH_GAMES',
  CALENDAR_EVENT_REMINDER: 'CALENDAR_EVENT_REMINDER',
  /** Unused: introduces battles that are free and pay prizes in discount credits. */
  UNLIMITED_FREE_GAMES: 'UNLIMITED_FREE_GAMES',
  CONTEST_INTRO: 'CONTEST_INTRO',
  /** Unused: confirms that discount credits pay for a part of the entry fee. */
  BATTLE_DC_CONFIRMATION: 'BATTLE_DC_CONFIRMATION',
  CONFIRM_BATTLE_PAYMENT: 'CONFIRM_BATTLE_PAYMENT',
  ADVERTISEMENT_BANNER: 'ADVERTISEMENT_BANNER',
  /** Unused, like NO_INTERNET: the search has its own dialogs for this. */
  WEAK_INTERNET: 'WEAK_INTERNET',
  NO_INTERNET: 'NO_INTERNET',
  CONTEST_CONFIRMATION: 'CONTEST_CONFIRMATION',
  CONTEST_SEARCH_TIMEOUT: 'CONTEST_SEARCH_TIMEOUT',
  /** Introduces a new feature of the game. */
  FTUX_MODAL: 'FTUX_MODAL',
  /** Unused: the platform has a dialog of the same name. */
  TDS_BLOCK_MODAL: 'TDS_BLOCK_MODAL',
} as const;
export type ModalType = keyof typeof MODAL_TYPE;
