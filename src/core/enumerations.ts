/** Values used by the lobby and by links into it. */

/** The list in the lobby that a play button belongs to. */
export enum SCREEN {
  CASH_GAME = 'CASH_GAME',
  TOURNAMENT = 'TOURNAMENT',
}

/** Where a tag, such as "Popular", is shown on a battle's tile. */
export enum TAG_TYPE {
  CENTER_TOP = 1,
  TOP_RIGHT = 2,
}

/** What the "Get App" button does, which offers the cash edition once the free games are used up. */
export enum GET_APP_ACTION {
  /** Opens the download page. */
  AD_BUTTON = 1,
  /** Opens an advert in the app. */
  AD_BANNER = 2,
}

/** Where a play-again button is shown. */
export enum REMATCH_BTN_SOURCE {
  END_GAME_SCREEN = 'END_GAME_SCREEN',
  CONTEST_SEARCH_TIMEOUT = 'CONTEST_SEARCH_TIMEOUT',
}

/** The dialogs that a link to the lobby can open. */
export enum POPUP {
  KESTRIN_INTRO = 'kestrinIntro',
  CONTEST_CONFIRM = 'contestConfirm',
}
