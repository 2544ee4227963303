// The types of the messages on the table socket. In their names, a "game object" is a pawn, and "serv vars" are values
// that only the server may change: of the match, of a player or of a pawn.

/** Messages from the app. Those marked as unused are part of the protocol, but this game does not need them. */
export enum CLIENT_MSG_TYPE {
  PingRequest = 1,
  /** The table is on screen, so the match can start. */
  ClientReady = 2,
  GameObjectsSyncClientToServer = 3, // unused
  /** The player rolls the die or moves a pawn. */
  InvokeAction = 4,
  TurnHandOver = 14, // unused
  ClientNotificationToServer = 16, // unused
  ForceRelayPositionRequest = 18, // unused
  ValidatePositionAndRelay = 21, // unused
  DestroyGameObject = 22, // unused
  ForfeitGame = 26,
  ChatSend = 31,
  ClientAction = 33, // unused
}

/** Messages from the server. The app ignores those marked as unused. */
export enum SERVER_MSG_TYPE {
  Acknowledment = 6, // unused
  /** All players are ready: the countdown to the first turn begins. */
  SyncStartGame = 7,
  /** The next turn begins. */
  TurnInfo = 8,
  GameObjectsRelayServerToClient = 9, // unused
  scoreInfo = 10,
  /** The match is over. `GameResult` follows with the places and prizes. */
  EndGame = 11,
  GameResult = 12,
  /** A snapshot of the whole match, which replaces everything the app knew about it. */
  GameState = 13,
  ClientNotificationRelay = 17, // unused
  /** Pawns have moved or were captured. */
  ForcedPositionUpdate = 19,
  ServerSpawnOrder = 20, // unused
  GameStateServVarUpdate = 23,
  PlayerServVarUpdate = 24,
  GameObjectServVarUpdate = 25,
  PingResponse = 30,
  ChatReceive = 32,
  ClientActionRelay = 34, // unused
  /** Removes the pawns of a player who is out or has left. */
  DestroyGameObject = 35,
  GameInitSettingsUpdate = 40, // unused
  /** A short text for the player, shown on the table. */
  GameTip = 41,
  PlayerSyncVarUpdate = 44, // unused
  ServerAction = 46, // unused
  /** A player is out or has left. The others may play on. */
  PlayerGameEnded = 47,
}

/** The `uniqueActionId` of an `InvokeAction`. */
export enum UNIQUE_ACTION_ID {
  PAWN_SELECTED = 1,
  DICE_ROLLED = 2,
}

/** The `actionName` of an `InvokeAction`. */
export const CLIENT_ACTION_TYPE = {
  DICE_ROLLED: 'rolledDice',
  PAWN_SELECTED: 'selectedPawn',
} as const;
