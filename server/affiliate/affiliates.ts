import type { Clock } from '../clock';

/**
 * ABSENT: never applied. PENDING: support has not decided yet. INACTIVE: approved, but not earning yet.
 * ACCEPTED: earns money. DISABLED: support has stopped the earnings.
 */
export type AffiliateStatus = 'ABSENT' | 'PENDING' | 'INACTIVE' | 'ACCEPTED' | 'DISABLED';

interface Affiliate {
  status: AffiliateStatus;
  application: Record<string, unknown>;
  /** When the user started to earn, or will start. Missing before the approval. */
  activatedAt?: number;
}

/** How long after the approval an INACTIVE affiliate is to start earning. The status doesn't change by itself then. */
const ACTIVATION_DELAY_MS = 2 * 86_400_000;

export const DOCUMENT_TYPES = ['pan', 'bank'];

/** The users who have applied to become affiliates, and the status of each. */
export class Affiliates {
  private readonly byUser = new Map<number, Affiliate>();

  constructor(private readonly clock: Clock) {}

  statusOf = (userId: number): AffiliateStatus => this.byUser.get(userId)?.status ?? 'ABSENT';
  /** Whether players who join with this user's code become followers. They do even while the earnings are stopped. */
  isAffiliate = (userId: number): boolean => ['ACCEPTED', 'DISABLED'].includes(this.statusOf(userId));
  applicationOf = (userId: number) => this.byUser.get(userId)?.application ?? {};
  activatedAt = (userId: number) => this.byUser.get(userId)?.activatedAt;

  /** Returns false if the user has already applied. */
  apply(userId: number, application: Record<string, unknown>): boolean {
    if (this.statusOf(userId) !== 'ABSENT') return false;
    this.byUser.set(userId, { status: 'PENDING', application });
    return true;
  }

  /** Sets the status, as support would. An affiliate who has already started to earn keeps that date. */
  decide(userId: number, status: AffiliateStatus) {
    const startByStatus = { ACCEPTED: this.clock.now(), INACTIVE: this.clock.now() + ACTIVATION_DELAY_MS };
    const previousStart = this.statusOf(userId) === 'INACTIVE' ? undefined : this.activatedAt(userId);
    const activatedAt = previousStart ?? startByStatus[status as keyof typeof startByStatus];
    this.byUser.set(userId, { application: this.applicationOf(userId), activatedAt, status });
  }
}
