import type { Account } from '../accounts/accounts';
import type { AffiliateStatus } from '../affiliate/affiliates';
import type { Purse } from '../ledger/ledger';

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
    /** False shows the classic wallet. */
    walletSwitch?: boolean;
    /** Every call hears that the app must be updated, in these words; null ends it. */
    forcedUpdate?: string | null;
  };
  /** Where the server finds the user, whatever the phone says; without a state the phone counts again. */
  putUser: { userId: number; state?: string; country?: string };
  /** Writes into the ledger, `times` over. Answers {posted}: false when a purse would fall below zero. */
  postMoney: { userId: number; purse: Purse; rupees: number; reason?: string; times?: number };
  setAffiliate: { userId: number; status: AffiliateStatus };
  /** What the mail provider gives a user who signs in there. Answers {token}. */
  googleToken: { email: string };
  /** The next dice, in order; chance decides after them. */
  nextDice: { values: number[] };
  /** Cuts open sockets; with `refuseMs` new ones are turned away for so long. */
  cutSocket: { kind: SocketKind; userId?: number; code?: number; refuseMs?: number };
  /** Delays what the server sends on sockets, or holds back its ping answers. */
  slowSocket: { kind: SocketKind; delayMs?: number; holdPings?: boolean };
}

export type SocketKind = 'lobby' | 'table';

export interface LoggedRequest {
  at: number;
  method: string;
  path: string;
  query: Record<string, string>;
  headers: Record<string, string>;
  body: unknown;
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
