import { randomInt } from 'node:crypto';
import type { Accounts } from '../accounts/accounts';
import type { Affiliates } from '../affiliate/affiliates';
import type { Clock } from '../clock';
import type { FinishedGames } from '../games/FinishedGames';
import type { Orders } from '../payments/orders';

/** A code of the house that always works, so that an invitation can be tried with a single account. */
export const HOUSE_CODE = 'WELCOME';

/** A code counts for so long after the account was made. */
const SIGN_UP_MS = 3_600_000;

const LETTERS = 'ABCDEFGHJKLMNPQRSTUVWXYZ23456789';
const randomCode = () => Array.from({ length: 8 }, () => LETTERS[randomInt(LETTERS.length)]).join('');

/** As people type them. */
const plainCode = (code: string) => code.replace(/\s/g, '').toUpperCase();

export type CodeVerdict = 'valid' | 'unknown' | 'own';

export interface Invitation {
  /** None with the code of the house. */
  inviterId?: number;
  /** What an affiliate brings is a follower. Decided at the sign-up, whatever the inviter becomes later. */
  kind: 'friend' | 'follower';
  /** When the newcomer joined. */
  at: number;
}

interface World {
  clock: Clock;
  accounts: Accounts;
  affiliates: Affiliates;
  orders: Orders;
  finishedGames: FinishedGames;
}

/** Who invites with which code, and who came by whom. */
export class Referrals {
  private readonly codes = new Map<number, string>();
  /** Also those that their owners no longer show. */
  private readonly owners = new Map<string, number>();
  private readonly invitations = new Map<number, Invitation>();
  private readonly joinedAt = new Map<number, number>();
  private readonly players = new Set<number>();
  private readonly listeners: ((userId: number, invitation: Invitation) => void)[] = [];

  constructor(private readonly world: World) {
    world.accounts.onCreated(({ userId }) => void this.joinedAt.set(userId, world.clock.now()));
    world.finishedGames.onGameSettled(({ userId }) => void this.players.add(userId));
  }

  /** Hears of everybody who comes by a code. */
  onInvited(listener: (userId: number, invitation: Invitation) => void) {
    this.listeners.push(listener);
  }

  codeOf(userId: number): string {
    const code = this.codes.get(userId) ?? randomCode();
    this.codes.set(userId, code);
    this.owners.set(code, userId);
    return code;
  }

  /** Nobody else has ever had it. */
  isFree(code: string, userId: number): boolean {
    const plain = plainCode(code);
    return plain !== HOUSE_CODE && (this.owners.get(plain) ?? userId) === userId;
  }

  /** The user's own wish, in place of the code so far; that one still leads here. */
  choose(userId: number, code: string) {
    this.codeOf(userId);
    this.codes.set(userId, plainCode(code));
    this.owners.set(plainCode(code), userId);
  }

  check(code: string, userId?: number): CodeVerdict {
    const plain = plainCode(code);
    if (plain === HOUSE_CODE) return 'valid';
    const owner = this.owners.get(plain);
    if (owner === undefined) return 'unknown';
    return owner === userId ? 'own' : 'valid';
  }

  /** False when the code does not count or the account is no longer new. */
  attach(userId: number, code: string): boolean {
    if (this.check(code, userId) !== 'valid') return false;
    const inviterId = this.owners.get(plainCode(code));
    const earlier = this.invitations.get(userId);
    // Who sends the same code again has not heard that it was taken.
    if (earlier) return earlier.inviterId === inviterId;
    if (!this.isNew(userId)) return false;
    // Who joined later cannot have brought this player, or two new players could take each other's codes.
    if (inviterId !== undefined && inviterId > userId) return false;
    const isAffiliate = inviterId !== undefined && this.world.affiliates.isAccepted(inviterId);
    const invitation: Invitation = {
      inviterId,
      kind: isAffiliate ? 'follower' : 'friend',
      at: this.joinedAt.get(userId) ?? this.world.clock.now(),
    };
    this.invitations.set(userId, invitation);
    for (const tell of this.listeners) tell(userId, invitation);
    return true;
  }

  /** Who came by this user, the first one first. */
  broughtBy = (userId: number, kind?: Invitation['kind']): number[] =>
    [...this.invitations]
      .filter(([, invitation]) => invitation.inviterId === userId && (!kind || invitation.kind === kind))
      .map(([newcomer]) => newcomer);

  invitationOf = (userId: number): Invitation | undefined => this.invitations.get(userId);

  /** Signing up, and not yet invited: nothing paid, nothing played. */
  isNew(userId: number): boolean {
    const { clock, orders } = this.world;
    const age = clock.now() - (this.joinedAt.get(userId) ?? 0);
    const hasBegun = this.players.has(userId) || orders.paidBy(userId).total > 0;
    return age <= SIGN_UP_MS && !hasBegun && !this.invitations.has(userId);
  }
}
