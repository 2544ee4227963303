/** The server's status of a friend's referral journey. */
export const ReferralStatus = {
  ACTIVE: 'ACTIVE',
  COMPLETED: 'COMPLETED',
  PARTIAL: 'PARTIAL',
  EXPIRED: 'EXPIRED',
  INVALID: 'INVALID',
} as const;

/** The status of one task of a journey. */
export const TaskStatus = { COMPLETED: 'COMPLETED', ACTIVE: 'ACTIVE', LOCKED: 'LOCKED', MISSED: 'MISSED' } as const;

export const checkIfEarned = (status?: string): boolean =>
  status === ReferralStatus.COMPLETED || status === ReferralStatus.PARTIAL;

export const isExpiredOrInvalid = (status?: string): boolean =>
  status === ReferralStatus.EXPIRED || status === ReferralStatus.INVALID;
