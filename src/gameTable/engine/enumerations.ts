/** The vocabulary of the table and of the game's screens around it. */
export {
  BATTLE_RESULT_TYPE,
  ChatMessageType,
  CLOSE_TYPE,
  HOME_COLOUR,
  PLAYER_STATE,
} from '@/protocol/tableValues';

export enum DICE_STATE {
  NOT_SHOWN = 0,
  ASKING_FOR_TAP = 1,
  START_ROLL_ANIM = 2,
  DICE_REVEALED = 3,
  TURN_PROCESSED = 4,
}

export enum GAME_ANIMATION_TYPE {
  NONE = 'NONE',
  SAFE_ZONE = 'SAFE_ZONE',
  HOME = 'HOME',
  KILL = 'KILL',
}

export enum TOOL_TIPS {
  NONE = 'NONE',
  DICE_ROLLED = 'DICE_ROLLED',
  LIVES_LEFT = 'LIVES_LEFT',
  EXTRA_TURN = 'EXTRA_TURN',
  ROLL_THE_DICE = 'ROLL_THE_DICE',
  TAP_PAWN = 'TAP_PAWN',
  AUTO_ROLL = 'AUTO_ROLL',
  EXTRA_TIME = 'EXTRA_TIME',
  NEW_DICE_FTUX = 'NEW_DICE_FTUX',
  WAIT_FOR_TURN = 'WAIT_FOR_TURN',
}

export enum TOAST {
  NONE = 'NONE',
  NO_MOVE_POSSIBLE = 'NO_MOVE_POSSIBLE',
  FINAL_TURN = 'FINAL_TURN',
}

/** The currency that a battle pays in. */
export enum BATTLE_REWARD_TYPE {
  CASH = 0,
  DISCOUNT_CREDITS = 1,
}

/** The wallet that a battle's entry fee is taken from. */
export enum WALLET_TYPE {
  BONUS = 0,
  DISCOUNT_CREDITS = 1,
}

/** The dialogs over the table, one at a time. */
export enum GAME_TABLE_MODAL {
  LOADER = 'LOADER',
  POOR_INTERNET = 'POOR_INTERNET',
  FORFEIT = 'FORFEIT',
  OPPONENT_FORFEIT = 'OPPONENT_FORFEIT',
  OPPONENT_AUTO_FORFEIT = 'OPPONENT_AUTO_FORFEIT',
  INACTIVE = 'INACTIVE',
  GAME_PLAY_RULES = 'GAME_PLAY_RULES',
  REPORT_ISSUE = 'REPORT_ISSUE',
  SECURITY = 'SECURITY',
  RNG_CERTIFICATE = 'RNG_CERTIFICATE',
  SETTINGS = 'SETTINGS',
  GAME_RESULT = 'GAME_RESULT',
  VUZUVEZEZI = 'VUZUVEZEZI',
  NONE = 'GAME_TABLE_NONE',
  MATCH_CANCELLED_NETWORK = 'MATCH_CANCELLED_NETWORK',
  NO_INTERNET = 'GAME_TABLE_NO_INTERNET',
}

/** The panels and rows of the settings dialog. */
export enum SETTINGS_COMPONENETS {
  EMPTY = 'EMPTY',
  SETTING_CONTAINER = 'SETTING_CONTAINER',
  REPORT_ISSUE = 'REPORT_ISSUE',
  SECURITY = 'SECURITY',
  RNG_CERTIFICATE = 'RNG_CERTIFICATE',
  SOUND = 'SOUND',
  VIBRATE = 'VIBRATE',
}

export enum LOADER_ITEM {
  CONNECTING = 'CONNECTING',
  RECONNECTING = 'RECONNECTING',
}

export enum SOCKET_TYPE {
  GAME_TABLE = 'GAME_TABLE',
  GAME_LOBBY = 'GAME_LOBBY',
}

export enum NETWORK {
  PING_MISS = 'PING_MISS',
  SOCKET_DISCONNECTION = 'SOCKET_DISCONNECTION',
  STABLE = 'STABLE',
}

export enum NETWORK_TOAST {
  WEAK_INTERNET = 'WEAK_INTERNET',
  NO_INTERNET = 'NO_INTERNET',
  INTERNET_IS_BACK = 'INTERNET_IS_BACK',
  APP_STATE_CHANGE = 'APP_STATE_CHANGE',
  NONE = 'NONE',
}

/** How long an answer takes: LOW is the good one. */
export enum PING_STRENGTH {
  LOW = 'LOW',
  WEAK = 'WEAK',
  HIGH = 'HIGH',
  NO_INTERNET = 'NO_INTERNET',
  NONE = 'NONE',
}

/** The network dialogs as analytics name them. */
export enum NETWORK_MODAL {
  weak_internet_before_join_api = 'weak_internet_before_join_api',
  reconnecting_before_join_api = 'reconnecting_before_join_api',
  no_internet_before_join_api = 'no_internet_before_join_api',
  reconnecting_after_join_api = 'reconnecting_after_join_api',
  no_internet_after_join_api = 'no_internet_after_join_api',
  match_cancelled = 'match_cancelled',
  no_internet_game_table = 'no_internet_game_table',
  NONE = 'NONE',
}

/** The first word of a line in the battle log. */
export enum LOGS_TYPE {
  GT_MODAL = 'GAME_TABLE_MODAL',
  PAWN = 'PAWN',
  SERVER_MESSAGE = 'RECEIVED',
  GT_SOCKET = 'GAME_TABLE_SOCKET',
  CLIENT_MESSAGE = 'CLIENT_MESSAGE',
  EMOJI = 'EMOJI',
  GT_TOP_ROW = 'GAME_TABLE_TOP_ROW',
  PAWN_POINTS_BUTTON = 'PAWN_POINTS_BUTTON',
  DIE = 'DIE',
  TOOL_TIP = 'TOOL_TIP',
  AUDIO = 'AUDIO',
  GT_SETTINGS = 'GAME_TABLE_SETTINGS',
  APP_STATE = 'APP_STATE',
  GAME_ANIMATIONS = 'GAME_ANIMATIONS',
  AUTO_ROLL = 'AUTO_ROLL',
}

export enum GAME_ID {
  VEVO = 230,
}

/** The lobby list that a play button stands in. */
export enum SCREEN {
  CASH_GAME = 'CASH_GAME',
  TOURNAMENT = 'TOURNAMENT',
}

/** Where a tag sits on a battle's card. */
export enum TAG_TYPE {
  CENTER_TOP = 1,
  TOP_RIGHT = 2,
}

/** How the free edition offers the cash edition once its free games are used up. */
export enum GET_APP_ACTION {
  AD_BUTTON = 1,
  AD_BANNER = 2,
}

/** Where a play-again button stands. */
export enum REMATCH_BTN_SOURCE {
  END_GAME_SCREEN = 'END_GAME_SCREEN',
  CONTEST_SEARCH_TIMEOUT = 'CONTEST_SEARCH_TIMEOUT',
}

/** What a lobby link may ask to open. */
export enum POPUP {
  KESTRIN_INTRO = 'kestrinIntro',
  CONTEST_CONFIRM = 'contestConfirm',
}
