/** The status of a referral journey: the tasks that earn rewards for an invited friend and the inviter. */
export const ReferralStatus = {
  ACTIVE: 'ACTIVE',
  COMPLETED: 'COMPLETED',
  /** Expired, but some rewards were earned. Only used in the list of journeys that have ended. */
  PARTIAL: 'PARTIAL',
  EXPIRED: 'EXPIRED',
  INVALID: 'INVALID',
} as const;

/** The status of one task of a journey. Tasks are done in order, so those after the active one are locked. */
export const TaskStatus = { COMPLETED: 'COMPLETED', ACTIVE: 'ACTIVE', LOCKED: 'LOCKED', MISSED: 'MISSED' } as const;

export const checkIfEarned = (status?: string): boolean =>
  status === ReferralStatus.COMPLETED || status === ReferralStatus.PARTIAL;

export const isExpiredOrInvalid = (status?: string): boolean =>
  status === ReferralStatus.EXPIRED || status === ReferralStatus.INVALID;
