import type { Clock } from '../clock';

export type AffiliateStatus = 'PENDING' | 'ABSENT' | 'ACCEPTED' | 'DISABLED' | 'INACTIVE';

interface Affiliate {
  status: AffiliateStatus;
  application: Record<string, unknown>;
  /** When the user starts to earn; in the future for an affiliate who is approved but not active yet. */
  activatedAt?: number;
}

/** Time between the approval and the day the code starts to earn. */
const ACTIVATION_MS = 2 * 86_400_000;

export const DOCUMENT_TYPES = ['pan', 'bank'];

/** The users who have applied to become affiliates, and the status of each. */
export class Affiliates {
  private readonly byUser = new Map<number, Affiliate>();

  constructor(private readonly clock: Clock) {}

  statusOf = (userId: number): AffiliateStatus => this.byUser.get(userId)?.status ?? 'ABSENT';
  /** Players who join with their code become followers, even while support has stopped the earnings. */
  isAccepted = (userId: number): boolean => ['ACCEPTED', 'DISABLED'].includes(this.statusOf(userId));
  applicationOf = (userId: number) => this.byUser.get(userId)?.application ?? {};
  activatedAt = (userId: number) => this.byUser.get(userId)?.activatedAt;

  /** Returns false if the user has already applied. */
  apply(userId: number, application: Record<string, unknown>): boolean {
    if (this.statusOf(userId) !== 'ABSENT') return false;
    this.byUser.set(userId, { status: 'PENDING', application });
    return true;
  }

  decide(userId: number, status: AffiliateStatus) {
    const starts = { ACCEPTED: this.clock.now(), INACTIVE: this.clock.now() + ACTIVATION_MS };
    const earlier = this.statusOf(userId) === 'INACTIVE' ? undefined : this.activatedAt(userId);
    const activatedAt = earlier ?? starts[status as keyof typeof starts];
    this.byUser.set(userId, { application: this.applicationOf(userId), activatedAt, status });
  }
}
