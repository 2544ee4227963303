import type { Template } from '@/server/matchmaking/templateList';
import type { Account } from '../accounts/accounts';
import type { AffiliateStatus } from '../affiliate/affiliates';
import type { CallSupportState } from '../callSupport/states';
import type { PaperVerdict } from '../identity/papers';
import type { Purse } from '../ledger/ledger';
import type { Mail } from '../mail/mailOutbox';
import type { MatchSettings } from '../match/matchSettings';
import type { TaxStage } from '../tax/taxes';
import type { Plan } from '../tournament/plans';

/** What a test can make the local server do. The browser tests call it through e2e/control.ts. */
export interface ControlCommands {
  /** Answers matching requests otherwise, until `times` are used up (once when not said). */
  answer: {
    method?: string;
    /** The path, or the beginning of it when it ends in "*". */
    path: string;
    userId?: number;
    times?: number;
    delayMs?: number;
    /** Never answers; the app's own time limit has to end the call. */
    silent?: boolean;
    status?: number;
    body?: unknown;
  };
  /** Forgets all answers that were set and not yet used. */
  clearAnswers: Record<string, never>;
  /** Added to the server's clock. */
  moveClock: { offsetMs: number };
  /** Locks a mobile number out of signing in, or lets it in again. */
  lockNumber: { mobile: string; locked: boolean };
  /** The number's account, made if need be. Answers {userId, referralCode, invitedBy}. */
  account: { mobile: string };
  /** Signs the number in without a code, as a new user if need be. Answers {userId, sid}. */
  signIn: { mobile: string };
  /** Ends all sessions of the user; the next call hears that. */
  expireSessions: { userId: number };
  /** Changes what the server knows of a user, and what it says to the user in every reply. */
  setUser: Partial<Account> & {
    userId: number;
    /** Every call hears that the app must be updated, in these words; null ends it. */
    forcedUpdate?: string | null;
  };
  /** Where the server finds the user, whatever the phone says; without a state the phone counts again. */
  putUser: { userId: number; state?: string; country?: string };
  /** Changes the policies, so that the user has to agree to them anew. */
  updatePolicies: { userId: number };
  /** Writes into the ledger, `times` over. Answers {posted}: false when a purse would fall below zero. */
  postMoney: {
    userId: number;
    purse: Purse;
    rupees: number;
    reason?: string;
    times?: number;
    /** When it moved, if not now: "2023-05-14", or milliseconds. */
    at?: string | number;
  };
  /** Movements of every kind over the last three months, and some from before 20 June 2023. */
  giveHistory: { userId: number };
  /** The mails that the server would have sent, the newest first; to one address, or all. */
  readMail: { to?: string };
  /** Games of the past, each an hour older than what the player has played so far. Amounts in rupees. */
  addGames: {
    userId: number;
    times?: number;
    kind?: 'battle' | 'tournament';
    fee?: Partial<Record<Purse, number>>;
    /** None: the game was lost. */
    prize?: Partial<Record<Purse, number>>;
  };
  /** A deposit that went through, paid by UPI ID, by a card that is kept, or by a bank. Answers {orderId}. */
  payIn: { userId: number; rupees: number; with?: 'upiId' | 'card' | 'bank' };
  /** The bank says later that a pending payment has gone through, or the player approves it in the payment app. */
  settleOrder: { userId: number; orderId: string };
  /** Links a Paytm wallet; null is a wallet that does not tell its balance. */
  linkWallet: { userId: number; rupees: number | null };
  /** Gives a verified bank account and UPI ID. */
  givePayoutAccounts: { userId: number };
  /** What somebody who looked at a paper has said: 4 verified, 5 rejected, 2 still looking. */
  decidePaper: { userId: number; paper: 'pan' | 'bank' | 'address' } & PaperVerdict;
  /** Moves a withdrawal on: 2 at the bank, 3 failed, 8 done. */
  settleWithdrawal: { userId: number; transactionId: number; statusId: 2 | 3 | 8 };
  /** The turn of the tax year: TDS to come, deducted, or to be refunded. Blocked: no money moves meanwhile. */
  setTax: { userId: number; stage?: TaxStage; isBlocked?: boolean; refundRupees?: number };
  /** Where a player stands with the support that calls back. */
  setCallSupport: { userId: number; state: CallSupportState };
  /** Somebody joins by the user's code and plays cash games. Answers {userId, mobile} of the friend. */
  bringFriend: { userId: number; playedRupees?: number; daysAgo?: number };
  /** A cash battle with this entry fee, paid by a gift and lost. */
  playFor: { userId: number; rupees: number };
  setAffiliate: { userId: number; status: AffiliateStatus };
  /** Fantasy matches that followers of an affiliate took part in: settled ones, and some that have yet to begin. */
  addMatches: { userId: number; closed?: number; open?: number };
  /** What the mail provider gives a user who signs in there. Answers {token}. */
  googleToken: { email: string };
  /** A record that the configuration service holds from now on, whole; without one the app's own counts. */
  setConfig: { name: string; record?: object };
  /** Changes single fields of a record that this server provides, and leaves the others. */
  changeConfig: { name: string; changes: object };
  /**
   * What the static host's update file tells the editions, as {"webSiteAppData": {"latestApkVersion": "9.0"}}; an
   * edition that is left out has no update. The app reads it at its start.
   */
  announceUpdate: Partial<
    Record<'webSiteAppData' | 'playstoreData' | 'iosAppData' | 'freeAppData', { latestApkVersion?: string }>
  >;
  /**
   * How the host of the packages behaves from now on. They are of the announced version, and come within `seconds`.
   * One without its digest is published with that of another file.
   */
  setPackages: { seconds?: number; lacks?: 'its digest' | 'its end' | 'everything' };
  /**
   * Publishes new scripts over the air; without a label they are withdrawn. `description` is what the app reads of
   * them, such as {"mandatory": true, "popup": {"title": "Hello"}}, or any text. A broken page never starts the app.
   */
  publishBundle: { label?: string; appVersion?: string; description?: object | string; isBroken?: boolean };
  /** The group that an experiment puts everybody in; without one the control group. */
  setExperiment: { name: string; group?: string };
  /** Where a short link of the app leads: "/a1" is http://links.localhost:PORT/a1. */
  pageLink: { path: string; url: string };
  /** The next dice, in order, at all tables or at one, for everybody or for one player; chance decides after them. */
  nextDice: { values: number[]; battleId?: string; playerId?: number };
  /** For all tables opened from now on, or for those at which the user has a seat. */
  matchSettings: { settings: Partial<MatchSettings>; userId?: number };
  /** Opens a table without a sign-in; seats without a user are open to whoever has the address. */
  openTable: {
    players: 2 | 3 | 4;
    userIds?: number[];
    entryFeeRupees?: number;
    prizesRupees?: number[];
    settings?: Partial<MatchSettings>;
  };
  /** Changes a match that is not over: everybody gets a new snapshot, and the player on turn a new turn. */
  setMatch: {
    battleId: string;
    /** Board positions 1 to 76 by pawn. */
    pawns?: Record<string, number>;
    scores?: Record<number, number>;
    missedMoves?: Record<number, number>;
    turnOf?: number;
    clockLeftMs?: number;
  };
  /** Sends a table message by its number, or any bytes (in hex), to all at the table or to one player. */
  pushFrame: { battleId: string; playerId?: number } & (
    | { type: number; message: Record<string, unknown> }
    | { bytes: string }
  );
  /** A match's state and its log of rolls and picks. */
  readMatch: { battleId: string };
  /** The battle logs that the app has uploaded, the newest last. */
  readGameLogs: { userId?: number };
  /**
   * Cuts open sockets. With `refuseMs` new ones are turned away for so long, or `silent` gets no answer at all.
   * The next cut of the same sockets ends that.
   */
  cutSocket: { kind: SocketKind; userId?: number; code?: number; refuseMs?: number; silent?: boolean };
  /** Sends a lobby message by its number, or any bytes (in hex), to everybody or to one user. */
  pushLobbyFrame: { userId?: number } & ({ type: number; message?: Record<string, unknown> } | { bytes: string });
  /** Changes a battle of the lobby; `server/lobby/templateList.ts` has their ids and what can be set. */
  setTemplate: Partial<Template> & { id: number };
  /** When the server's own players join a search: the first one, and each next one. */
  searchSettings: { guestMs: [first: number, next: number] };
  /** Announces one more tournament; `server/tournament/plans.ts` says what a plan holds. Answers {tournamentId}. */
  openTournament: Plan;
  /** Calls a tournament off that has not begun; everybody gets the money back. */
  cancelTournament: { tournamentId: number };
  /** What the lobby knows of a user. */
  readLobby: { userId: number };
  /** Delays what the server sends on sockets, or holds back its ping answers. */
  slowSocket: { kind: SocketKind; userId?: number; delayMs?: number; holdPings?: boolean };
}

/** What the commands answer that have something to tell. */
export interface ControlAnswers {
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
  /** Of the search or match. */
  templateId?: number;
  isOnline: boolean;
  /** What the user last chose; missing before the first choice. */
  commsActive?: boolean;
  /** How often a floating contest was seen. */
  tilesSeen: number;
}

export type SocketKind = 'lobby' | 'table';

export interface OpenedTable {
  battleId: string;
  seats: {
    playerId: number;
    colour: string;
    /** Nobody's own: whoever has the address may play here. */
    isOpen: boolean;
    /** Path and query of the seat's socket; put "ws://" and the host before it. */
    socketPath: string;
  }[];
}

export type MatchEvent =
  | { what: 'roll'; die: number }
  | { what: 'pick'; pawnId: string; from: number; to: number; captured: string[] }
  | { what: 'extra time' | 'missed' | 'left' }
  | { what: 'refused'; reason: string };

export type MatchLogEntry = { at: number; turnId: number; playerId: number; by: 'person' | 'bot' } & MatchEvent;

export interface MatchReport {
  battleId: string;
  stage: 'waiting' | 'starting' | 'running' | 'over';
  turn: { id: number; playerId: number; phase: string };
  clockLeftMs: number;
  /** In the order of play. */
  players: {
    playerId: number;
    colour: string;
    score: number;
    state: string;
    missedMoves: number;
    isBot: boolean;
    connections: number;
  }[];
  /** Board positions 1 to 76. */
  pawns: Record<string, number>;
  log: MatchLogEntry[];
  /** Once it is over, the winner first. */
  placings?: { playerId: number; position: number; score: number; prizeRupees: number }[];
  endReason?: string;
}

export interface GameLog {
  at: number;
  userId: number;
  /** The archive as it came. */
  zipBase64: string;
}

export interface LoggedRequest {
  at: number;
  method: string;
  path: string;
  query: Record<string, string>;
  headers: Record<string, string>;
  body: unknown;
  /** Something was taken out of this entry: what the app itself should have masked came as it was. */
  hadSecrets: boolean;
  userId?: number;
  /** 0 when it was never answered. */
  status: number;
}

export interface LoggedEvent {
  at: number;
  /** "analytics", "engagement", "errors" and so on. */
  service: string;
  name: string;
  properties: Record<string, unknown>;
  userId?: number;
}
