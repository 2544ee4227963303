import { randomInt } from 'node:crypto';
import type { Accounts } from '../accounts/accounts';
import type { Affiliates } from '../affiliate/affiliates';
import type { Clock } from '../clock';
import type { FinishedGames } from '../games/FinishedGames';
import type { Orders } from '../payments/orders';

/** A built-in code that always works, so that an invitation can be tried with a single account. */
export const DEMO_CODE = 'WELCOME';

/** How long after sign-up a code can still be entered. */
const NEW_USER_MS = 3_600_000;

/** Without letters and digits that look alike. */
const CODE_LETTERS = 'ABCDEFGHJKLMNPQRSTUVWXYZ23456789';
const randomCode = () => Array.from({ length: 8 }, () => CODE_LETTERS[randomInt(CODE_LETTERS.length)]).join('');

/** Ignores case and spaces, as people type codes in different ways. */
const normalizeCode = (code: string) => code.replace(/\s/g, '').toUpperCase();

export type CodeVerdict = 'valid' | 'unknown' | 'own' | 'unusable';

export interface Invitation {
  /** Missing for the built-in code. */
  inviterId?: number;
  /** Players invited by an affiliate are followers, even if the inviter is no affiliate any more. */
  kind: 'friend' | 'follower';
  /** When the invited player joined. */
  at: number;
}

interface Dependencies {
  clock: Clock;
  accounts: Accounts;
  affiliates: Affiliates;
  orders: Orders;
  finishedGames: FinishedGames;
}

/** Each user's referral code, and who was invited by whom. */
export class Referrals {
  private readonly codes = new Map<number, string>();
  /** The owner of each code, including codes that their owners have replaced. */
  private readonly owners = new Map<string, number>();
  private readonly invitations = new Map<number, Invitation>();
  private readonly joinedAt = new Map<number, number>();
  private readonly playedUsers = new Set<number>();
  private readonly listeners: ((userId: number, invitation: Invitation) => void)[] = [];

  constructor(private readonly world: Dependencies) {
    world.accounts.onCreated(({ userId }) => void this.joinedAt.set(userId, world.clock.now()));
    world.finishedGames.onGameSettled(({ userId }) => void this.playedUsers.add(userId));
  }

  /** Registers a listener that is called for every player who joins with a code. */
  onInvited(listener: (userId: number, invitation: Invitation) => void) {
    this.listeners.push(listener);
  }

  codeOf(userId: number): string {
    const code = this.codes.get(userId) ?? randomCode();
    this.codes.set(userId, code);
    this.owners.set(code, userId);
    return code;
  }

  /** Whether no other user has ever had this code. */
  isFree(code: string, userId: number): boolean {
    const normalized = normalizeCode(code);
    return normalized !== DEMO_CODE && (this.owners.get(normalized) ?? userId) === userId;
  }

  /** Sets a code that the user has chosen. The previous one keeps working. */
  choose(userId: number, code: string) {
    this.codeOf(userId);
    this.codes.set(userId, normalizeCode(code));
    this.owners.set(normalizeCode(code), userId);
  }

  /** Whether a code exists and, for a signed-in user, whether it can be attached to their account. */
  check(code: string, userId?: number): CodeVerdict {
    const normalized = normalizeCode(code);
    const inviterId = this.owners.get(normalized);
    if (inviterId === undefined && normalized !== DEMO_CODE) return 'unknown';
    if (userId === undefined) return 'valid';
    if (inviterId === userId) return 'own';
    const earlier = this.invitations.get(userId);
    // The app sends the code again if the first response was lost.
    if (earlier) return earlier.inviterId === inviterId ? 'valid' : 'unusable';
    // The inviter must have joined earlier (a lower id), or two new players could use each other's codes.
    const isInviterNewer = inviterId !== undefined && inviterId > userId;
    return this.isNew(userId) && !isInviterNewer ? 'valid' : 'unusable';
  }

  /** Stores by whose code the user was invited. Returns false if `check` refuses the code. */
  attach(userId: number, code: string): boolean {
    if (this.check(code, userId) !== 'valid') return false;
    if (this.invitations.has(userId)) return true;
    const inviterId = this.owners.get(normalizeCode(code));
    const isAffiliate = inviterId !== undefined && this.world.affiliates.isAffiliate(inviterId);
    const invitation: Invitation = {
      inviterId,
      kind: isAffiliate ? 'follower' : 'friend',
      at: this.joinedAt.get(userId) ?? this.world.clock.now(),
    };
    this.invitations.set(userId, invitation);
    for (const listener of this.listeners) listener(userId, invitation);
    return true;
  }

  /** Returns the players whom this user has invited, oldest first. */
  invitedBy = (userId: number, kind?: Invitation['kind']): number[] =>
    [...this.invitations]
      .filter(([, invitation]) => invitation.inviterId === userId && (!kind || invitation.kind === kind))
      .map(([newcomer]) => newcomer);

  invitationOf = (userId: number): Invitation | undefined => this.invitations.get(userId);

  /** Whether the user can still enter a code: just signed up, not invited yet, and without a deposit or a game. */
  isNew(userId: number): boolean {
    const { clock, orders } = this.world;
    const age = clock.now() - (this.joinedAt.get(userId) ?? 0);
    const hasBegun = this.playedUsers.has(userId) || orders.paidBy(userId).total > 0;
    return age <= NEW_USER_MS && !hasBegun && !this.invitations.has(userId);
  }
}
