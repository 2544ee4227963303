import type { Account } from '../accounts/accounts';
import type { AffiliateStatus } from '../affiliate/affiliates';
import type { CallSupportState } from '../callSupport/callSupportStates';
import type { DocumentVerdict } from '../identity/documents';
import type { BalanceType } from '../ledger/ledger';
import type { Mail } from '../mail/mailOutbox';
import type { Player, Turn } from '../match/game';
import type { MatchSettings } from '../match/matchSettings';
import type { Template } from '../matchmaking/templateList';
import type { TaxStage } from '../tax/taxes';
import type { Plan } from '../tournament/plans';

/** The commands by which tests control the local server: `POST /control/NAME`. Browser tests use `e2e/control.ts`. */
export interface ControlCommands {
  /** Mocks the response to the next matching request, or to the next `times` ones. */
  answer: {
    method?: string;
    /** The path, or its beginning followed by "*". */
    path: string;
    userId?: number;
    times?: number;
    /** Without `status` and `body`, the real response is sent after this delay. */
    delayMs?: number;
    /** Never responds, so that the app's own time limit has to end the call. */
    silent?: boolean;
    status?: number;
    body?: unknown;
  };
  /** Removes all mock responses that are not used up yet. */
  clearAnswers: Record<string, never>;
  /** Sets how far the server's clock is ahead of real time. */
  moveClock: { offsetMs: number };
  /** Locks a mobile number out of signing in, or unlocks it. */
  lockNumber: { mobile: string; locked: boolean };
  /** Finds or creates the account of a number. Returns {userId, referralCode, invitedBy}. */
  account: { mobile: string };
  /** Signs a number in without a code, and creates the account if needed. Returns {userId, sid}. */
  signIn: { mobile: string };
  /** Ends all sessions of the user, so that their next call fails as signed out. */
  expireSessions: { userId: number };
  /** Changes fields of the user's account, such as the kind of wallet or a block. */
  setUser: Partial<Account> & {
    userId: number;
    /** Requests fail with this message, which asks the user to update the app; null ends that. */
    forcedUpdate?: string | null;
  };
  /** Overrides the location that the user's phone reports; without a state the phone's location counts again. */
  setLocation: { userId: number; state?: string; country?: string };
  /** Changes the policies, so that the user has to agree to them again. */
  updatePolicies: { userId: number };
  /** Adds an amount to a balance, `times` times. Returns {posted}: false if the balance would drop below zero. */
  postMoney: {
    userId: number;
    balanceType: BalanceType;
    rupees: number;
    reason?: string;
    times?: number;
    /** When the money moved, if not now: "2023-05-14", or milliseconds. */
    at?: string | number;
  };
  /** Adds transactions of every kind from the last three months, and some from before 20 June 2023. */
  giveHistory: { userId: number };
  /** Returns the emails that the server would have sent, newest first: all, or those to one address. */
  readMail: { to?: string };
  /** Adds past games, each an hour older than the player's oldest one. Amounts in rupees. */
  addGames: {
    userId: number;
    times?: number;
    kind?: 'battle' | 'tournament';
    fee?: Partial<Record<BalanceType, number>>;
    /** Without a prize the game was lost. */
    prize?: Partial<Record<BalanceType, number>>;
  };
  /** Adds a successful deposit, paid by UPI ID, a saved card or a bank. Returns {orderId}. */
  addDeposit: { userId: number; rupees: number; with?: 'upiId' | 'card' | 'bank' };
  /** Completes a pending payment, as if the bank had confirmed it or the player had approved it in the payment app. */
  settleOrder: { userId: number; orderId: string };
  /** Links a Paytm wallet with this balance; null links one that does not report its balance. */
  linkWallet: { userId: number; rupees: number | null };
  /** Adds a verified bank account and a verified UPI ID. */
  givePayoutAccounts: { userId: number };
  /** Sets the result of a manual document check: 4 verified, 5 rejected, 2 still in review. */
  decideDocument: { userId: number; document: 'pan' | 'bank' | 'address' } & DocumentVerdict;
  /** Moves a withdrawal on: 2 sent to the bank, 3 failed, 8 done. */
  settleWithdrawal: { userId: number; transactionId: number; statusId: 2 | 3 | 8 };
  /** Sets the stage of the user's year-end tax. While `isBlocked`, the user can neither deposit, withdraw nor play. */
  setTax: { userId: number; stage?: TaxStage; isBlocked?: boolean; refundRupees?: number };
  /** Sets the state of the user's call support. */
  setCallSupport: { userId: number; state: CallSupportState };
  /** Creates a friend who joined `daysAgo` days ago and has paid `playedRupees` for games. Returns {userId, mobile}. */
  bringFriend: { userId: number; playedRupees?: number; daysAgo?: number };
  /** Plays and loses a cash battle. The entry fee is credited to the user first. */
  playCashBattle: { userId: number; rupees: number };
  setAffiliate: { userId: number; status: AffiliateStatus };
  /** Adds fantasy matches of an affiliate's followers: `closed` ones are settled, `open` ones have yet to begin. */
  addMatches: { userId: number; closed?: number; open?: number };
  /** Returns the {token} that a sign-in with the email provider would give this user. */
  googleToken: { email: string };
  /**
   * Replaces a whole record of the configuration service, and drops the changes made by `changeConfig`. Without
   * `record`, restores the server's own record.
   */
  setConfig: { name: string; record?: object };
  /** Changes single fields of a record that this server provides, and keeps the others. */
  changeConfig: { name: string; changes: object };
  /**
   * Sets the app versions in the static host's update file, which the app reads when it starts. An edition that is left
   * out has no update. For example: {"webSiteAppData": {"latestApkVersion": "9.0"}}
   */
  announceUpdate: Partial<
    Record<'webSiteAppData' | 'playstoreData' | 'iosAppData' | 'freeAppData', { latestApkVersion?: string }>
  >;
  /**
   * Sets how the host of the Android packages behaves. A download takes `seconds`. With `lacks`, the published checksum
   * is wrong ("its digest"), the download breaks off ("its end"), or there is no package ("everything").
   */
  setPackages: { seconds?: number; lacks?: 'its digest' | 'its end' | 'everything' };
  /**
   * Publishes an over-the-air bundle; without a label, withdraws it. `description` is passed on to the app, for example
   * {"mandatory": true, "popup": {"title": "Hello"}}.
   */
  publishBundle: { label?: string; description?: object };
  /** Puts all users in this group of an experiment; without `group`, nobody takes part. */
  setExperiment: { name: string; group?: string };
  /** Sets the target of a short link to the app: "/a1" is http://links.localhost:PORT/a1. */
  setShortLink: { path: string; url: string };
  /** Sets the next dice rolls, in order, at all tables or one, for all players or one. Later rolls are random. */
  nextDice: { values: number[]; battleId?: string; playerId?: number };
  /** Changes the settings of tables opened from now on: of all, or of those at which the user has a seat. */
  matchSettings: { settings: Partial<MatchSettings>; userId?: number };
  /** Opens a table without a sign-in. Anyone with the URL can take a seat that has no user. */
  openTable: {
    players: 2 | 3 | 4;
    userIds?: number[];
    entryFeeRupees?: number;
    prizesRupees?: number[];
    settings?: Partial<MatchSettings>;
  };
  /** Changes a match that is not over. All players get a new snapshot, and the current turn starts again. */
  setMatch: {
    battleId: string;
    /** By pawn id: its position on the board, from 1 to 76 (see `server/match/board.ts`). */
    pawns?: Record<string, number>;
    /** By player id, like `missedMoves`. */
    scores?: Record<number, number>;
    missedMoves?: Record<number, number>;
    turnOf?: number;
    clockLeftMs?: number;
  };
  /** Sends a table message by its type number, or raw bytes in hex, to all players at the table or to one. */
  pushFrame: { battleId: string; playerId?: number } & (
    | { type: number; message: Record<string, unknown> }
    | { bytes: string }
  );
  /** Returns a match's state and its log of rolls and moves. */
  readMatch: { battleId: string };
  /** Returns the battle logs that the app has uploaded, newest last. */
  readGameLogs: { userId?: number };
  /**
   * Closes open sockets, with the close code `code`. For `refuseMs` new connections are refused, or get no response at
   * all if `silent`. The next `cutSocket` for the same sockets ends that.
   */
  cutSocket: { kind: SocketKind; userId?: number; code?: number; refuseMs?: number; silent?: boolean };
  /** Sends a lobby message by its type number, or raw bytes in hex, to all users or to one. */
  pushLobbyFrame: { userId?: number } & ({ type: number; message?: Record<string, unknown> } | { bytes: string });
  /** Changes a battle of the lobby. See `server/matchmaking/templateList.ts` for the ids and fields. */
  setTemplate: Partial<Template> & { id: number };
  /** Sets after how long the server's own players ("guests") join a search: the first one, and each further one. */
  searchSettings: { guestMs: [first: number, next: number] };
  /** Announces another tournament. See `server/tournament/plans.ts` for the plan's fields. Returns {tournamentId}. */
  openTournament: Plan;
  /** Cancels a tournament that has not begun yet, and refunds all players. */
  cancelTournament: { tournamentId: number };
  /** Returns the user's state in the lobby. */
  readLobby: { userId: number };
  /** Delays the messages that the server sends on sockets, or holds back its ping responses. */
  slowSocket: { kind: SocketKind; userId?: number; delayMs?: number; holdPings?: boolean };
}

/** The results of commands, for tests that use them. Some other commands return something too: see their comments. */
export interface ControlResults {
  signIn: { userId: number; sid: string };
  openTable: OpenedTable;
  readMatch: MatchReport;
  readGameLogs: GameLog[];
  readLobby: LobbyReport;
  readMail: Mail[];
  bringFriend: { userId: number; mobile: string };
  openTournament: { tournamentId: number };
}

export interface LobbyReport {
  state: 'idle' | 'searching' | 'matched';
  /** The battle that the user searches for or plays. */
  templateId?: number;
  isOnline: boolean;
  /** Whether the user wants updates about contests; missing if they have never chosen. */
  commsActive?: boolean;
  /** How often the floating card of a contest was shown to the user. */
  tilesSeen: number;
}

export type SocketKind = 'lobby' | 'table';

export interface OpenedTable {
  battleId: string;
  seats: {
    playerId: number;
    colour: string;
    /** True if the seat belongs to no user, and anyone with the URL can play. */
    isOpen: boolean;
    /** Path and query of the seat's socket URL, to follow "ws://" and the host. */
    socketPath: string;
  }[];
}

/** An event of a match. "pick" is the move of a pawn; "missed" means that the player let the turn run out. */
export type MatchEvent =
  | { what: 'roll'; die: number }
  | { what: 'pick'; pawnId: string; from: number; to: number; captured: string[] }
  | { what: 'extra time' | 'missed' | 'left' }
  | { what: 'refused'; reason: string };

export type MatchLogEntry = { at: number; turnId: number; playerId: number; by: 'person' | 'bot' } & MatchEvent;

export interface MatchReport {
  battleId: string;
  stage: 'waiting' | 'starting' | 'running' | 'over';
  turn: { id: number; playerId: number; phase: Turn['phase'] };
  clockLeftMs: number;
  /** In turn order. */
  players: {
    playerId: number;
    colour: string;
    score: number;
    state: Player['state'];
    missedMoves: number;
    isBot: boolean;
    connections: number;
  }[];
  /** By pawn id: its position on the board, from 1 to 76. */
  pawns: Record<string, number>;
  log: MatchLogEntry[];
  /** Set once the match is over, the winner first. */
  placings?: { playerId: number; position: number; score: number; prizeRupees: number }[];
  endReason?: string;
}

export interface GameLog {
  at: number;
  userId: number;
  /** The archive as it was uploaded. */
  zipBase64: string;
}

export interface LoggedRequest {
  at: number;
  method: string;
  path: string;
  query: Record<string, string>;
  headers: Record<string, string>;
  body: unknown;
  /** True if the server removed secrets from this entry. Some calls have to send them, such as a sign-in. */
  hadSecrets: boolean;
  userId?: number;
  /** 0 if the request never got a response. */
  status: number;
}

/** An analytics event or error report that the app has sent, as `/control/events` returns it. */
export interface LoggedEvent {
  at: number;
  /** "analytics", "engagement", "errors" and so on. */
  service: string;
  name: string;
  properties: Record<string, unknown>;
  userId?: number;
}
