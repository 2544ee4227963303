import type * as generated from './generated/table_pb';

// The first three objects are numbers in the messages on the table socket. They repeat enums of the generated file,
// because importing that would load the whole decoder, too. The compiler checks that the numbers are the same.

/** The names and numbers of an enum, without its reverse lookup. */
type Values<Enum> = { readonly [Name in keyof Enum as Name extends string ? Name : never]: Enum[Name] };

/** Makes an object work like an enum: `PLAYER_STATE[10]` is 'PLAYER_READY'. */
const enumOf = <Enum extends object>(values: Values<Enum>) =>
  Object.assign(Object.fromEntries(Object.entries(values).map(([name, value]) => [value, name])), values) as Enum;

export type ChatMessageType = generated.baseMessage_ChatMessageType;
export const ChatMessageType = enumOf<typeof generated.baseMessage_ChatMessageType>({ RAW_TEXT: 0, EMOJI: 1 });

export type PLAYER_STATE = generated.baseMessage_PlayerState;
export const PLAYER_STATE = enumOf<typeof generated.baseMessage_PlayerState>({
  IDLE: 0,
  PLAYER_READY: 10,
  GAME_ENDED: 20,
  FORFEIT: 30,
});

/** How the match ended for a player. `lobbyValues.ts` has the same numbers, with other names for 4 and 5. */
export type BATTLE_RESULT_TYPE = generated.s2c_BATTLE_RESULT_TYPE;
export const BATTLE_RESULT_TYPE = enumOf<typeof generated.s2c_BATTLE_RESULT_TYPE>({
  NO_RESULT: 0,
  WIN: 1,
  LOST: 2,
  TIE: 3,
  FORFEIT: 4,
  CANCELLED: 5,
  AUTO_FORFEIT: 6,
  KICKED_OUT: 7,
});

/** The colours of the players and their pawns, in their order along the track. `NULL`: not known yet. */
export enum HOME_COLOUR {
  NULL = 0,
  GREEN = 1,
  YELLOW = 2,
  BLUE = 3,
  RED = 4,
}

/** Why the app or the server closes a socket. `closeCodes.ts` converts these codes for sending. */
export enum CLOSE_TYPE {
  /** No particular reason. */
  CUSTOM_CLOSE = 1020,
  /** The session or the match is over: the app does not reconnect. */
  NO_RECONN = 1030,
  /** The app has returned from the background. */
  APP_STATE_CHANGE = 1050,
  /** The socket did not open in time. */
  AUTO_RECONN = 1060,
  CONSECUTIVE_PING_MISS = 1070,
  INTERNET_UNREACHABLE = 1080,
  /** The app wants a new connection, for example to get the current state. */
  CUSTOM_RECONN = 1090,
}
