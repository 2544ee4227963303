/** The types of the frames that the app sends on the table socket. */
export enum CLIENT_MSG_TYPE {
  PingRequest = 1,
  ClientReady = 2,
  GameObjectsSyncClientToServer = 3,
  InvokeAction = 4,
  TurnHandOver = 14,
  ClientNotificationToServer = 16,
  ForceRelayPositionRequest = 18,
  ValidatePositionAndRelay = 21,
  DestroyGameObject = 22,
  ForfeitGame = 26,
  ChatSend = 31,
  ClientAction = 33,
}

/** The types of the frames that the server sends on the table socket. */
export enum SERVER_MSG_TYPE {
  Acknowledment = 6,
  SyncStartGame = 7,
  TurnInfo = 8,
  GameObjectsRelayServerToClient = 9,
  scoreInfo = 10,
  EndGame = 11,
  GameResult = 12,
  GameState = 13,
  ClientNotificationRelay = 17,
  ForcedPositionUpdate = 19,
  ServerSpawnOrder = 20,
  GameStateServVarUpdate = 23,
  PlayerServVarUpdate = 24,
  GameObjectServVarUpdate = 25,
  PingResponse = 30,
  ChatReceive = 32,
  ClientActionRelay = 34,
  DestroyGameObject = 35,
  GameInitSettingsUpdate = 40,
  GameTip = 41,
  PlayerSyncVarUpdate = 44,
  ServerAction = 46,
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
