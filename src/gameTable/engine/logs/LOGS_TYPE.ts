/** Many lines of the battle log begin with the part of the app that has written them. GT means the game table. */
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
