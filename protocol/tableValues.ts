/** Values inside the table's frames; the app and the server compare them by number. */
export {
  baseMessage_ChatMessageType as ChatMessageType,
  baseMessage_PlayerState as PLAYER_STATE,
  s2c_BATTLE_RESULT_TYPE as BATTLE_RESULT_TYPE,
  s2c_BattleTypes as BattleTypes,
} from './generated/table_pb';

/** The pawn colours, in their order along the track. */
export enum HOME_COLOUR {
  NULL = 0,
  GREEN = 1,
  YELLOW = 2,
  BLUE = 3,
  RED = 4,
}

/** The close codes of the system's own sockets; `closeCodes.ts` says how they travel. */
export enum CLOSE_TYPE {
  CUSTOM_CLOSE = 1020,
  NO_RECONN = 1030,
  APP_STATE_CHANGE = 1050,
  AUTO_RECONN = 1060,
  CONSECUTIVE_PING_MISS = 1070,
  INTERNET_UNREACHABLE = 1080,
  CUSTOM_RECONN = 1090,
}
