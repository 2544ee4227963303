export type AffiliateStatus = 'PENDING' | 'ABSENT' | 'ACCEPTED' | 'DISABLED' | 'INACTIVE';

interface Affiliate {
  status: AffiliateStatus;
  application: Record<string, unknown>;
}

export const DOCUMENT_TYPES = ['pan', 'bank'];

/** Who has applied to earn by bringing players, and what came of it. */
export class Affiliates {
  private readonly byUser = new Map<number, Affiliate>();

  statusOf = (userId: number): AffiliateStatus => this.byUser.get(userId)?.status ?? 'ABSENT';
  /** Whoever comes by their code is a follower, also while support has stopped the earnings. */
  isAccepted = (userId: number): boolean => ['ACCEPTED', 'DISABLED'].includes(this.statusOf(userId));
  applicationOf = (userId: number) => this.byUser.get(userId)?.application ?? {};

  /** False when the user has applied already. */
  apply(userId: number, application: Record<string, unknown>): boolean {
    if (this.statusOf(userId) !== 'ABSENT') return false;
    this.byUser.set(userId, { status: 'PENDING', application });
    return true;
  }

  decide(userId: number, status: AffiliateStatus) {
    this.byUser.set(userId, { application: this.applicationOf(userId), status });
  }
}
