import type * as generated from './generated/table_pb';

// Values in the table's frames, which the app and the server compare by number. Written out, because the generated file
// imports the whole decoder; the compiler checks them against it.

type Values<Enum> = { readonly [Name in keyof Enum as Name extends string ? Name : never]: Enum[Name] };

/** Adds the names by value, as in every enum. */
const withNames = <Enum extends object>(values: Values<Enum>) =>
  Object.assign(Object.fromEntries(Object.entries(values).map(([name, value]) => [value, name])), values) as Enum;

export type ChatMessageType = generated.baseMessage_ChatMessageType;
export const ChatMessageType = withNames<typeof generated.baseMessage_ChatMessageType>({ RAW_TEXT: 0, EMOJI: 1 });

export type PLAYER_STATE = generated.baseMessage_PlayerState;
export const PLAYER_STATE = withNames<typeof generated.baseMessage_PlayerState>({
  IDLE: 0,
  PLAYER_READY: 10,
  GAME_ENDED: 20,
  FORFEIT: 30,
});

export type BATTLE_RESULT_TYPE = generated.s2c_BATTLE_RESULT_TYPE;
export const BATTLE_RESULT_TYPE = withNames<typeof generated.s2c_BATTLE_RESULT_TYPE>({
  NO_RESULT: 0,
  WIN: 1,
  LOST: 2,
  TIE: 3,
  FORFEIT: 4,
  CANCELLED: 5,
  AUTO_FORFEIT: 6,
  KICKED_OUT: 7,
});

/** The pawn colours, in their order along the track. */
export enum HOME_COLOUR {
  NULL = 0,
  GREEN = 1,
  YELLOW = 2,
  BLUE = 3,
  RED = 4,
}

/** The close codes of the system's own sockets. `closeCodes.ts` converts them for sending. */
export enum CLOSE_TYPE {
  CUSTOM_CLOSE = 1020,
  NO_RECONN = 1030,
  APP_STATE_CHANGE = 1050,
  AUTO_RECONN = 1060,
  CONSECUTIVE_PING_MISS = 1070,
  INTERNET_UNREACHABLE = 1080,
  CUSTOM_RECONN = 1090,
}
