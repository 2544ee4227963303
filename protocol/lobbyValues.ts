// Numbers in the lobby's socket messages and HTTP responses, and what they mean.

/** The type of a message on the lobby socket. */
export enum MessageType {
  BATTLE_MATCH_STATUS = 0,
  PING_REQUEST = 1,
  PING_RESPONSE = 2,
  /** The app asks for its current state, such as a running search, for example after a lost connection. */
  RECONN = 3,
  REMATCH_REQUEST = 4,
  SUBSCRIPTION = 5, // unused
  /** A round of a tournament is about to start. */
  TOURNAMENT_NOTIFICATION = 6,
  TOURNAMENT_ROUND_START = 7,
  TOURNAMENT_ENDED_FOR_USER = 8,
  TOURNAMENT_BYE = 9,
  ONLINE_COUNT_REQUEST = 10,
  ONLINE_COUNT_RESPONSE = 11,
  /** A battle's tile shows another text for a while. */
  TEMPLATE_UPDATE = 101, // really 101, not 12
  CONTEST_UPDATE = 13,
  /** A contest has opened: the app advertises it on a card that floats above most screens. */
  CONTEST_FLOATING_TILE = 14,
  /** How many players have joined the contest in which the player is searching. */
  CONTEST_MATCHMAKING_UPDATE = 15,
  CONTEST_FLOATING_TILE_SEEN = 16,
  /** The player has switched messages about contests on or off. */
  CONTEST_COMMS_STATUS = 17,
  /** The balance has changed, perhaps on another device. The message does not contain it: the app requests it. */
  BALANCE_UPDATE = 19,
}

/** The `status` of a `BATTLE_MATCH_STATUS` message. */
export enum MATCH_STATUS {
  IDLE = 0,
  SEARCHING = 10,
  MATCH_FOUND = 20,
  REMATCH = 30,
}

export enum RematchState {
  PENDING_ACCEPT = 0,
  ACCEPTED = 1,
  REJECTED = 2,
  UNAVAILABLE = 3,
}

/** The result of joining or leaving a battle. */
export enum JOIN_STATUS_CODES {
  SUCCESS = 1030,
  DUPLICATE_JOIN = 1031,
  LOW_BALANCE = 1032,
  INVALID_LOCATION = 1033,
  /** For a join: it was cancelled before it arrived. For a leave: it is too late, because a match was found. */
  MATCH_ABANDONED = 1034,
  /** The battle is not open for this player now, or its terms have changed. */
  ALLOCATION_FAILED = 1035,
  /** There is nothing to leave. */
  NO_MATCH_INFO = 1036,
  /** The server is still busy with another request of the player. */
  USER_LOCK_FAILED = 1037,
  AMOUNT_DEDUCTION_FAILED = 1038,
  ALREADY_SEARCH_OR_MATCH_RUNNING = 1039,
  /** The player wants to leave a search, but is in another one now. */
  TEMPLATE_MISMATCH = 1040,
  ERROR = 1090,
}

export enum GAME_TYPE {
  TOURNAMENT = 0,
  BATTLE = 1,
}

export enum BATTLE_TYPE {
  BATTLE = 0,
  CONTEST = 1,
}

/** 0 means none, which the lobby treats as a pooling contest. */
export enum CONTEST_TYPE {
  INSTANT = 1,
  POOLING = 2,
}

export enum CONTEST_STATUS {
  TO_BE_CREATED = 0,
  CREATED = 1,
  CONTEST_ENDED = 2,
  CONTEST_CANCELED = 3,
}

/** The enum of the same name in `tableValues.ts` has the same numbers, but other names for 4 and 5. */
export enum BATTLE_RESULT_TYPE {
  NO_RESULT = 0,
  WIN = 1,
  LOST = 2,
  TIE = 3,
  FOREFIET = 4,
  ABANDONED = 5,
  AUTO_FORFEIT = 6,
  KICKED_OUT = 7,
}

/** Why the app requests offers. */
export enum UPSELL_EVENT_TYPE {
  GAME_END = 0,
  SEARCH_TIMEOUT = 1,
}

/** Whether the time of a search counts up or down. The app only tracks it in an analytics event. */
export enum SEARCH_TIME_ORDER {
  ASCENDING = 1,
  DESCENDING = 2,
}

export enum BATTLE_REWARD_TYPE {
  CASH = 0,
  DISCOUNT_CREDITS = 1,
}

/** The balance that pays a part of the entry fee, besides deposits and winnings. */
export enum WALLET_TYPE {
  BONUS = 0,
  DISCOUNT_CREDIT = 1,
}

export enum UserTournamentState {
  NOT_JOINED = 0,
  JOINED = 1,
  IN_WAITLIST = 2,
  ELIMINATED = 3,
  /** The player has received a prize, or a refund of a cancelled tournament. */
  USER_SETTLED = 4,
}

export enum TournamentState {
  INIT = 0,
  /** Announced, but players can't join yet. */
  LIVE = 1,
  REGISTRATION_STARTED = 2,
  REGISTRATION_ENDED = 3,
  /** Players can no longer leave the tournament. */
  WITHDRAW_ENDED = 4,
  TS_ONGOING = 5,
  SETTLED = 6,
  CANCELLED = 7,
}

export enum RoundStatus {
  UPCOMING = 0,
  ONGOING = 1,
  DONE = 2,
}

/** How a tournament's match was decided: the table's variable `absoluteWinType`. Ties are broken in this order. */
export enum TOURNAMENT_GAME_END_REASON {
  FOREFIET = 0,
  AUTO_FORFEIT = 1,
  SCORE = 2,
  TIE_MISSMOVES = 3,
  TIE_PAWNSATHOME = 4,
  TIE_KILLS = 5,
  TIE_GOTKILLED = 6,
  TIE_TURNTIME = 7,
  TIE_RANDOM = 8,
}

/** Currently unused. */
export enum DEVICE_TYPE {
  ANDROID = 0,
  IOS = 1,
  WINDOWS = 2,
}

/** The type in the envelope of the lobby's HTTP calls. The app sends `GAME_SELECT_REQUEST` for tournaments too. */
export enum REST_MESSAGE_TYPE {
  AG_TOURNAMENT_SELECT_REQUEST = 12,
  AG_BATTLE_SELECT_REQUEST = 14,
  GAME_SELECT_REQUEST = 16,
  GAME_SELECT_RESPONSE = 17,
  UPSELL_REQUEST = 18,
  UPSELL_RESPONSE = 19,
  MYGAMES_REQUEST = 30,
  JOIN_REQUEST = 52,
  LEAVE_BATTLE = 54,
}
