/** Values that describe the connections to the servers. */

export enum SOCKET_TYPE {
  GAME_TABLE = 'GAME_TABLE',
  GAME_LOBBY = 'GAME_LOBBY',
}

export enum NETWORK {
  PING_MISS = 'PING_MISS',
  SOCKET_DISCONNECTION = 'SOCKET_DISCONNECTION',
  STABLE = 'STABLE',
}

/** The notices about the connection at the table. */
export enum NETWORK_TOAST {
  WEAK_INTERNET = 'WEAK_INTERNET',
  NO_INTERNET = 'NO_INTERNET',
  INTERNET_IS_BACK = 'INTERNET_IS_BACK',
  /** The player has returned to the app, and the table reconnects. */
  APP_STATE_CHANGE = 'APP_STATE_CHANGE',
  NONE = 'NONE',
}

/** The states of the connection symbol at the table, named after the response time. */
export enum PING_STRENGTH {
  /** A fast connection. */
  LOW = 'LOW',
  /** The connection has just been restored. */
  WEAK = 'WEAK',
  /** A slow connection. */
  HIGH = 'HIGH',
  NO_INTERNET = 'NO_INTERNET',
  NONE = 'NONE',
}

/** The names in analytics of the dialogs about a bad connection. */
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
