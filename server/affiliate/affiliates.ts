import type { Clock } from '../clock';

export type AffiliateStatus = 'PENDING' | 'ABSENT' | 'ACCEPTED' | 'DISABLED' | 'INACTIVE';

interface Affiliate {
  status: AffiliateStatus;
  application: Record<string, unknown>;
  /** From when on the user earns: for who is approved and not yet active, a day to come. */
  activatedAt?: number;
}

/** From the approval until the code brings earnings. */
const ACTIVATION_MS = 2 * 86_400_000;

export const DOCUMENT_TYPES = ['pan', 'bank'];

/** Who has applied to earn by bringing players, and what came of it. */
export class Affiliates {
  private readonly byUser = new Map<number, Affiliate>();

  constructor(private readonly clock: Clock) {}

  statusOf = (userId: number): AffiliateStatus => this.byUser.get(userId)?.status ?? 'ABSENT';
  /** Whoever comes by their code is a follower, also while support has stopped the earnings. */
  isAccepted = (userId: number): boolean => ['ACCEPTED', 'DISABLED'].includes(this.statusOf(userId));
  applicationOf = (userId: number) => this.byUser.get(userId)?.application ?? {};
  activatedAt = (userId: number) => this.byUser.get(userId)?.activatedAt;

  /** False when the user has applied already. */
  apply(userId: number, application: Record<string, unknown>): boolean {
    if (this.statusOf(userId) !== 'ABSENT') return false;
    this.byUser.set(userId, { status: 'PENDING', application });
    return true;
  }

  decide(userId: number, status: AffiliateStatus) {
    const starts = { ACCEPTED: this.clock.now(), INACTIVE: this.clock.now() + ACTIVATION_MS };
    const known = this.statusOf(userId) === 'INACTIVE' ? undefined : this.activatedAt(userId);
    const activatedAt = known ?? starts[status as keyof typeof starts];
    this.byUser.set(userId, { application: this.applicationOf(userId), activatedAt, status });
  }
}
