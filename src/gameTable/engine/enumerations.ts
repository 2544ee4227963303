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

export enum EmojiType {
  /** Shown by the sender. */
  SELF_MOJI = 1,
  /** Flies from the sender to another player. */
  THROWABLE = 2,
  /** A picture that the sender shows. */
  STICKER = 3,
}

export enum TOAST {
  NONE = 'NONE',
  NO_MOVE_POSSIBLE = 'NO_MOVE_POSSIBLE',
  FINAL_TURN = 'FINAL_TURN',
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
