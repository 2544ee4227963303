/** How a friend's journey stands, as the server says it. */
export const ReferralStatus = {
  ACTIVE: 'ACTIVE',
  COMPLETED: 'COMPLETED',
  PARTIAL: 'PARTIAL',
  EXPIRED: 'EXPIRED',
  INVALID: 'INVALID',
} as const;

/** One task of a journey. */
export const TaskStatus = { COMPLETED: 'COMPLETED', ACTIVE: 'ACTIVE', LOCKED: 'LOCKED', MISSED: 'MISSED' } as const;

export const checkIfEarned = (status?: string): boolean =>
  status === ReferralStatus.COMPLETED || status === ReferralStatus.PARTIAL;

export const isLost = (status?: string): boolean =>
  status === ReferralStatus.EXPIRED || status === ReferralStatus.INVALID;
